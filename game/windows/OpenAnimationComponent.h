#pragma once

#include "engine/scene/Component.h"

namespace Game::UI {

// Plays its skeleton's animation from the start whenever its window opens.
class OpenAnimationComponent final : public Engine::Component {
public:
    void OnEnable() override;
};

}  // namespace Game::UI
