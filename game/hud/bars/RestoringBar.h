#pragma once

#include "game/hud/bars/ProgressBar.h"
#include "game/level/Forward.h"
#include "game/records/ResourceStack.h"

namespace Game::UI {

// A ring over what will be there again, round a picture of it.
class RestoringBar final : public ProgressBar {
public:
    void Construct(IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Fields(Engine::FieldVisitor& visit) override;

    void ShowResource(Entities::EResourceType type);

private:
    IUIIconLocator* _iconLocator = nullptr;
    Engine::Link<Engine::UiImage> _icon;
};

}  // namespace Game::UI
