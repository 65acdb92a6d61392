#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/tween/Tween.h"
#include "game/level/PlayerFeedback.h"
#include "game/tutorials/overlay/TutorialStep.h"

namespace Game::UI {

// A hand that points at something and taps the air.
class ArrowTutorial final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }

    // Mirrored, it points from the left instead of the right.
    void Play(const Level::Bounds& bounds, EArrowType type, bool isMirrored);
    void Stop();

private:
    Engine::TweenRunner* _tweens = nullptr;
    Engine::Tween _bounce;
};

}  // namespace Game::UI
