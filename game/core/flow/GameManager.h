#pragma once

#include <memory>
#include <vector>

#include "engine/scene/Component.h"
#include "game/persistence/Forward.h"
#include "game/shared/Arguments.h"
#include "game/shared/Forward.h"
#include "game/shared/GameState.h"

namespace Engine {
struct BackgroundSignal;
}

namespace Game::Managers::GameManager {

class GameStateEntity;
class IGameStateFactory;

// Which phase the game is in, for the whole run. It keeps one state object, ticks it, and announces every
// change.
class GameManager final : public Engine::Component {
public:
    struct GameSettings {
        // How many levels the game has.
        int MaxLevel = 0;
        void Fields(Engine::FieldVisitor& visit);
    };

    GameManager();
    ~GameManager() override;
    void Construct(IGameStateFactory& gameStateFactory, Engine::SignalBus& signalBus,
                   SaveManager::ISaveManager& saveManager, const GameSettings& gameSettings,
                   Systems::LogSystem& logSystem);
    void Start() override;
    void Update() override;

    GameState GetCurrentState() const { return _currentGameState; }
    GameState GetPreviousState() const { return _previousGameState; }
    // Null before the first change.
    GameStateEntity* GetCurrentStateEntity() const { return _gameStateEntity.get(); }
    const GameSettings& GetGameSettings() const { return _gameSettings; }

    // The state before is disposed, the new one started, then the change is announced. To change to the
    // running state is refused with a warning.
    void ChangeState(GameState state, const Arguments& arguments = {});

private:
    void OnBackground(const Engine::BackgroundSignal& signal);

    GameState _currentGameState = GameState::Empty;
    GameState _previousGameState = GameState::Empty;
    std::unique_ptr<GameStateEntity> _gameStateEntity;
    // One of their own operations may still be running; they go with the next frame.
    std::vector<std::unique_ptr<GameStateEntity>> _leftEntities;
    Engine::SignalBus* _signalBus = nullptr;
    IGameStateFactory* _gameStateFactory = nullptr;
    SaveManager::ISaveManager* _saveManager = nullptr;
    GameSettings _gameSettings;
    Systems::LogSystem* _logSystem = nullptr;
};

}  // namespace Game::Managers::GameManager
