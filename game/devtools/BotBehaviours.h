#pragma once

#include <memory>
#include <vector>

#include "game/devtools/BotObjectSelectors.h"
#include "game/shared/GameState.h"

namespace Engine {
class World;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Managers::SceneManager {
class SceneManager;
}
namespace Game::UI {
class GameWindowManagerMirror;
class MenuWindowManagerMirror;
class WindowManager;
}  // namespace Game::UI

namespace Game::Bot {

using Managers::GameManager::GameState;

// What the bot does in one phase of the game. A step is one decision.
class IBotBehaviour {
public:
    virtual ~IBotBehaviour() = default;
    virtual bool IsAllowedToRun(GameState gameState) const = 0;
    virtual void Step() = 0;
};

// Taps map objects; answers the offer of more time, which it takes after two defeats.
class GameplayBotBehaviour final : public IBotBehaviour {
public:
    GameplayBotBehaviour(UI::GameWindowManagerMirror& windows, Engine::SignalBus& signalBus,
                         Managers::SaveManager::ISaveManager& saveManager, Engine::World& world, Engine::Clock& clock,
                         Engine::Random& random);
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Gameplay; }
    void Step() override;

private:
    bool AnswerWindows();
    void TapEmptyGround();

    UI::GameWindowManagerMirror& _windows;
    Engine::SignalBus& _signalBus;
    Managers::SaveManager::ISaveManager& _saveManager;
    Engine::World& _world;
    Engine::Clock& _clock;
    // The highest priority first.
    std::vector<std::unique_ptr<IBotObjectFilter>> _filters;
    StandardBotObjectSelector _selector;
    StandardBotObjectActionPerformer _performer;
};

// Goes on to the next level.
class MenuBotBehaviour final : public IBotBehaviour {
public:
    MenuBotBehaviour(UI::MenuWindowManagerMirror& windows, Engine::World& world, Engine::Clock& clock)
        : _windows(windows), _world(world), _clock(clock) {}
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Menu; }
    void Step() override;

private:
    UI::MenuWindowManagerMirror& _windows;
    Engine::World& _world;
    Engine::Clock& _clock;
};

// Waits for no first tap.
class PreGameplayBotBehaviour final : public IBotBehaviour {
public:
    PreGameplayBotBehaviour(Managers::GameManager::GameManager& gameManager,
                            Managers::SceneManager::SceneManager& sceneManager)
        : _gameManager(gameManager), _sceneManager(sceneManager) {}
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::PreGameplay; }
    void Step() override;

private:
    Managers::GameManager::GameManager& _gameManager;
    Managers::SceneManager::SceneManager& _sceneManager;
};

// Goes back to the menu after a defeat, and after a victory once everything has been counted. Skips ads.
class LevelEndBotBehaviour final : public IBotBehaviour {
public:
    LevelEndBotBehaviour(UI::GameWindowManagerMirror& windows, Engine::World& world) : _windows(windows), _world(world) {}
    bool IsAllowedToRun(GameState gameState) const override {
        return gameState == GameState::GameOver || gameState == GameState::Victory;
    }
    void Step() override;

private:
    UI::GameWindowManagerMirror& _windows;
    Engine::World& _world;
};

}  // namespace Game::Bot
