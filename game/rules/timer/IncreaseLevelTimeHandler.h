#pragma once

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Level {
struct IncreaseLevelTimeSignal;
}

namespace Game::Managers::TimeManager {

struct IncreaseLevelTimeSettings {
    // Rides on the end of the time bar.
    Level::FXTemplate TimeIncreaseEffect;
};

// Adds bought time a little at a time, so that the bar grows before the player's eyes, and takes him back
// into a level that was already lost.
class IncreaseLevelTimeHandler final : public Engine::IInitializable {
public:
    IncreaseLevelTimeHandler(Engine::SignalBus& signalBus, Level::ILevelTime& time,
                             GameManager::GameManager& gameManager, AsyncManager::AsyncManager& asyncManager,
                             UI::GameWindowManager& windowManager, const IncreaseLevelTimeSettings& settings,
                             Level::IFXPlayer* fxPlayer, Level::ITimeDisplay* display);
    void Initialize() override;

private:
    void OnIncreaseLevelTime(const Level::IncreaseLevelTimeSignal& signal);
    Engine::Routine Increase(float seconds);
    void ReturnToLevel();
    bool IsInLevel() const;

    Engine::SignalBus& _signalBus;
    Level::ILevelTime& _time;
    GameManager::GameManager& _gameManager;
    AsyncManager::AsyncManager& _asyncManager;
    UI::GameWindowManager& _windowManager;
    const IncreaseLevelTimeSettings& _settings;
    Level::IFXPlayer* _fxPlayer;
    Level::ITimeDisplay* _display;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::TimeManager
