#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Game::UI {

// A star that can be given. It is dark at first.
class RateStarButton final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override { Deactivate(); }

    void Activate();
    void Deactivate();
    Engine::Button& GetButton() const { return *_starButton; }

private:
    Engine::Link<Engine::Button> _starButton;
    Engine::Link<Engine::UiImage> _activeImage;
};

}  // namespace Game::UI
