/*
 * Runs the game as one state object at a time. `Start` enters the empty state, `Update` ticks the
 * current object, and `ChangeState` disposes it, has the factory make the next one, starts that
 * and fires the signal. A replaced object is kept in `_leftEntities` until a later `Update`, so a
 * state may ask for a change from within its own `Tick`.
 */
#include "game/core/flow/GameManager.h"

#include "engine/app/Lifecycle.h"
#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "game/core/flow/IGameStateFactory.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::GameManager {

BRENNVALE_COMPONENT(GameManager, Engine::Component);

void GameManager::GameSettings::Fields(Engine::FieldVisitor& visit) {
    visit("MaxLevel", MaxLevel);
}

GameManager::GameManager() = default;
GameManager::~GameManager() = default;

void GameManager::Construct(IGameStateFactory& gameStateFactory, Engine::SignalBus& signalBus,
                            SaveManager::ISaveManager& saveManager, const GameSettings& gameSettings,
                            Systems::LogSystem& logSystem) {
    _gameStateFactory = &gameStateFactory;
    _signalBus = &signalBus;
    _saveManager = &saveManager;
    _gameSettings = gameSettings;
    _logSystem = &logSystem;
    signalBus.Subscribe<Engine::BackgroundSignal>(this, &GameManager::OnBackground);
}

void GameManager::Start() {
    ChangeState(GameState::Empty);
}

void GameManager::Update() {
    // Cleared before the tick, not after it: an object replaced during the tick below is still on
    // the call stack and has to last until the next frame.
    _leftEntities.clear();
    if (_gameStateEntity) _gameStateEntity->Tick();
}

void GameManager::ChangeState(GameState state, const Arguments& arguments) {
    // The state value begins as Empty with no object behind it, so the first change to Empty, made
    // in `Start`, passes only because the object is checked too.
    if (state == _currentGameState && _gameStateEntity) {
        _logSystem->LogWarning(
            fmt::format("Try to set state: {}, but it's already setted.", Engine::EnumToText(state)));
        return;
    }
    if (_gameStateEntity) {
        auto& left = *_leftEntities.emplace_back(std::move(_gameStateEntity));
        left.Dispose();
    }
    _previousGameState = _currentGameState;
    _currentGameState = state;
    _gameStateEntity = _gameStateFactory->CreateState(state);
    _gameStateEntity->Start(arguments);
    _signalBus->Fire(GameStateChangedSignal{_currentGameState, _previousGameState});
}

void GameManager::OnBackground(const Engine::BackgroundSignal& signal) {
    // In the empty state neither the pause signal nor the save happens. Otherwise the signal goes
    // out on entering and on leaving the background, the save on entering alone.
    if (_currentGameState == GameState::Empty) return;
    _signalBus->Fire(ApplicationPauseSignal{signal.isInBackground});
    if (signal.isInBackground) _saveManager->Save(true);
}

}  // namespace Game::Managers::GameManager
