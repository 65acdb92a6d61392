#pragma once

#include <span>
#include <string>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/core/flow/GameStateEntity.h"
#include "game/core/flow/MenuStateArguments.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Managers::BoosterManager {
class BoosterHandler;
}
namespace Game::Managers::InputManager {
class IInputManager;
}

namespace Game::Managers::GameManager {

// The phases of the game, in the order in which a level is played. Each says where it goes by itself;
// windows, goals and the level's timer bring about the other changes.

// Until the first scenes are there: writes what a first run starts with, then opens the menu.
class EmptyState final : public GameStateEntity {
public:
    EmptyState(GameManager& gameManager, SceneManager::SceneManager& sceneManager,
               SaveManager::ISaveManager& saveManager,
               NetworkTimeManager::INetworkTimeManager& networkTimeManager);
    void Start(const Arguments& arguments) override;
    void Tick() override;

private:
    GameManager& _gameManager;
    SceneManager::SceneManager& _sceneManager;
    SaveManager::ISaveManager& _saveManager;
    NetworkTimeManager::INetworkTimeManager& _networkTimeManager;
};

// Takes a `MenuStateArguments`, or nothing.
class MenuState final : public GameStateEntity, public IMenuState {
public:
    MenuState(SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager,
              Engine::SignalBus& signalBus);
    void Start(const Arguments& arguments) override;
    const MenuStateArguments& GetArguments() const override { return _args; }

private:
    SceneManager::SceneManager& _sceneManager;
    UI::WindowManager& _windowManager;
    Engine::SignalBus& _signalBus;
    MenuStateArguments _args;
};

// Chooses the level and has its scene loaded.
class LevelLoadingState final : public GameStateEntity {
public:
    LevelLoadingState(LevelSettingsManager::LevelSettingsManager& levelSettings,
                      SceneManager::SceneManager& sceneManager, GameManager& gameManager,
                      GamePauseManager& gamePauseManager, UI::WindowManager& windowManager,
                      Systems::AdSystem& adSystem);
    void Start(const Arguments& arguments) override;
    void Tick() override;

private:
    LevelSettingsManager::LevelSettingsManager& _levelSettings;
    SceneManager::SceneManager& _sceneManager;
    GameManager& _gameManager;
    GamePauseManager& _gamePauseManager;
    UI::WindowManager& _windowManager;
    Systems::AdSystem& _adSystem;
};

class BoosterApplyingState final : public GameStateEntity {
public:
    BoosterApplyingState(GameManager& gameManager, UI::WindowManager& windowManager,
                         BoosterManager::BoosterHandler& boosterHandler,
                         const LevelSettingsManager::LevelSettingsManager& levelSettings,
                         Engine::SignalBus& signalBus);
    void Start(const Arguments& arguments) override;
    void Dispose() override;

private:
    GameManager& _gameManager;
    UI::WindowManager& _windowManager;
    BoosterManager::BoosterHandler& _boosterHandler;
    const LevelSettingsManager::LevelSettingsManager& _levelSettings;
    Engine::SignalBus& _signalBus;
};

// Waits for the first tap on the map, or for a tutorial that explains the level.
class PreGameplayState final : public GameStateEntity {
public:
    PreGameplayState(GameManager& gameManager, UI::WindowManager& windowManager,
                     GamePauseManager& gamePauseManager, InputManager::IInputManager& inputManager,
                     SceneManager::SceneManager& sceneManager, UI::GameWindowManagerMirror& gameWindows);
    void Start(const Arguments& arguments) override;
    void Tick() override;

private:
    bool IsTapped() const;
    bool IsExplained() const;

    GameManager& _gameManager;
    UI::WindowManager& _windowManager;
    GamePauseManager& _gamePauseManager;
    InputManager::IInputManager& _inputManager;
    SceneManager::SceneManager& _sceneManager;
    UI::GameWindowManagerMirror& _gameWindows;
};

// The level's own parts run the play.
class GameplayState final : public GameStateEntity {};

// The defeat: a sad sound, a pause, then the briefing offers another try.
class GameOverState final : public GameStateEntity {
public:
    struct Settings {
        // Between the sound and the briefing.
        float WaitingTime = 0;
        void Fields(Engine::FieldVisitor& visit);
    };
    GameOverState(AsyncManager::AsyncManager& asyncManager, UI::GameWindowManagerMirror& gameWindows,
                  const Settings& settings, Engine::SignalBus& signalBus,
                  SaveManager::ISaveManager& saveManager,
                  const LevelSettingsManager::LevelSettingsManager& levelSettings);
    void Start(const Arguments& arguments) override;
    void Dispose() override;

private:
    Engine::Routine Defeat();

    AsyncManager::AsyncManager& _asyncManager;
    UI::GameWindowManagerMirror& _gameWindows;
    Settings _settings;
    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    const LevelSettingsManager::LevelSettingsManager& _levelSettings;
    Engine::Lifetime _defeat;
};

// The win sequence belongs to the goals and the win window.
class VictoryState final : public GameStateEntity {};

}  // namespace Game::Managers::GameManager
