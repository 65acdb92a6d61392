#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Pool.h"
#include "game/level/TaskSignals.h"

namespace Game::Effects {

class FXArrowManager;

// Where a path is blocked: shows the path as a row of dots, and points at what stands in the way.
class TaskPathBlockedHandler final : public Engine::IInitializable {
public:
    // Of dots.
    using Pool = Engine::Pool<Engine::SpriteRenderer>;

    TaskPathBlockedHandler(FXArrowManager& arrows, Pool& dots, Engine::SignalBus& signalBus,
                           Engine::TweenRunner& tweens, const Engine::Clock& clock)
        : _arrows(arrows), _dots(dots), _signalBus(signalBus), _tweens(tweens), _clock(clock) {}
    void Initialize() override;

private:
    void OnPathBlocked(const Level::TaskCreationFailedPathBlockedSignal& signal);
    bool WasJustShown(const Engine::Object& blocker) const;
    void ShowPath(const Level::Path& path);

    FXArrowManager& _arrows;
    Pool& _dots;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    const Engine::Clock& _clock;
    Engine::Weak<Engine::Object> _latestBlocker;
    // In real seconds since the start.
    double _latestTime = 0;
};

}  // namespace Game::Effects
