#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"

namespace Game::UI {

// Tints the whole screen red for a moment.
class UIErrorSignal final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    // Not again while it is still to be seen.
    void OnNotEnoughResources();

private:
    Engine::TweenRunner* _tweens = nullptr;
    Engine::Tween _flash;
};

}  // namespace Game::UI
