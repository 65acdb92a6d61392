#pragma once

#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::GameManager {

// Holds the game's pause flag. It is only a flag: timers and movement look at it, while time, routines,
// tweens and windows go on.
class GamePauseManager final {
public:
    explicit GamePauseManager(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}

    bool IsPaused() const { return _gamePaused; }
    void SetGamePaused(bool isPaused) {
        _gamePaused = isPaused;
        _signalBus.Fire(GamePauseChangedSignal{isPaused});
    }

private:
    Engine::SignalBus& _signalBus;
    bool _gamePaused = false;
};

}  // namespace Game::Managers::GameManager
