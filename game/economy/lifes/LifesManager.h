#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/LifesState.h"
#include "game/shared/Forward.h"
#include "game/shared/GameState.h"

namespace Game::Managers::LifesManager {

struct Settings {
    int MaxLifesCount = 5;
    float MinuteRestoreOneLife = 30;

    float RestoreOneLifeInSeconds() const { return MinuteRestoreOneLife * 60; }
    void Fields(Engine::FieldVisitor& visit);
};

// The player's lives, for those who pay for levels with them instead of energy: a level needs one to start,
// and takes one if it is left without a victory, also by closing the game. They come back one by one, also
// while the game is closed, and nothing takes them while infinite lives run. Every change is stored at once
// and announced by LifesChangedSignal.
class LifesManager final : public Engine::IInitializable,
                           public Engine::ITickable,
                           public Engine::IDisposable {
public:
    LifesManager(const Settings& settings, SaveManager::ISaveManager& saveManager,
                 Engine::SignalBus& signalBus, const GameAccessManager::GameAccessManager& gameAccessManager,
                 NetworkTimeManager::INetworkTimeManager& networkTimeManager, const Engine::Clock& clock);
    void Initialize() override;
    void Tick() override;
    void Dispose() override { SaveCurrentState(); }

    int CurrentLifesCount() const { return _currentLifesCount; }
    bool IsLifes() const { return _currentLifesCount > 0; }
    bool IsFull() const { return _state != EState::NotFull; }
    bool IsInfinity() const { return _state == EState::Infinity; }
    int NotEnoughLife() const { return _settings.MaxLifesCount - _currentLifesCount; }
    // Seconds to the next life, or to the end of infinite ones; -1 when there is nothing to wait for.
    double CurrentLastTime() const { return _currentLastTime; }

    // One from outside.
    void RestoreLife();
    void LoseLife();
    void AddInfinityLifeHours(int hours);

private:
    void OnProfileReplaced();
    SaveManager::ISaveStorage& Save() const;
    bool PaysWithLifes() const;
    void OnNetworkTimeReloaded();
    void LoseInterruptedLevel();
    void CountInfinityDown();
    void CatchUp();
    void EndInfinity();
    // `timeout`: seconds to the next life, if there still is one missing.
    void GainLife(double timeout);
    void Announce();
    void SaveCurrentState();
    void SendCurrentCount();
    void Load();
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);

    const Settings& _settings;
    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    const GameAccessManager::GameAccessManager& _gameAccessManager;
    NetworkTimeManager::INetworkTimeManager& _networkTimeManager;
    const Engine::Clock& _clock;

    int _currentLifesCount = 0;
    double _currentLastTime = -1;
    // When the wait for the next life began; the end of infinite ones.
    double _lastRestoreTime = 0;
    EState _state = EState::Full;
    GameManager::GameState _currentGameState{};
    // Where the player pays with lives: the current one, and until the time is known that of the run before.
    GameManager::GameState _lastGameState{};
    bool _isTimeKnown = false;
};

}  // namespace Game::Managers::LifesManager
