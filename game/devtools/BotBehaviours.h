#pragma once

#include "game/shared/GameState.h"

namespace Engine {
class Clock;
class World;
}  // namespace Engine
namespace Game::Managers {
namespace EnergyManager {
class EnergyManager;
}
namespace GameManager {
class GameManager;
}
namespace SaveManager {
class ISaveManager;
}
namespace SceneManager {
class SceneManager;
}
}  // namespace Game::Managers
namespace Game::UI {
class BriefingWindow;
class GameWindowManagerMirror;
class MenuWindowManagerMirror;
class WindowManager;
}  // namespace Game::UI

namespace Game::Bot {

class BotFinger;
using Managers::GameManager::GameState;

// What the bot does in one phase of the game. A step is one decision.
class IBotBehaviour {
public:
    virtual ~IBotBehaviour() = default;
    virtual bool IsAllowedToRun(GameState gameState) const = 0;
    virtual void Step() = 0;
};

// Closes what is open and goes on to the next level. After a defeat it takes its boosters along; energy that
// is missing it gives to itself.
class MenuBotBehaviour final : public IBotBehaviour {
public:
    MenuBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                     UI::MenuWindowManagerMirror& menuWindows,
                     Managers::EnergyManager::EnergyManager& energyManager,
                     Managers::SaveManager::ISaveManager& saveManager, Engine::World& world,
                     Engine::Clock& clock);
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Menu; }
    void Step() override;

private:
    void LeaveBriefing(const UI::BriefingWindow& briefing);
    bool TakeBooster(const UI::BriefingWindow& briefing);

    BotFinger& _finger;
    UI::WindowManager& _globalWindows;
    UI::MenuWindowManagerMirror& _menuWindows;
    Managers::EnergyManager::EnergyManager& _energyManager;
    Managers::SaveManager::ISaveManager& _saveManager;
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

// Goes back to the menu.
class GameOverBotBehaviour final : public IBotBehaviour {
public:
    GameOverBotBehaviour(BotFinger& finger, UI::GameWindowManagerMirror& windows)
        : _finger(finger), _windows(windows) {}
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::GameOver; }
    void Step() override;

private:
    BotFinger& _finger;
    UI::GameWindowManagerMirror& _windows;
};

// Goes back to the menu once everything has been counted.
class VictoryBotBehaviour final : public IBotBehaviour {
public:
    VictoryBotBehaviour(BotFinger& finger, UI::GameWindowManagerMirror& windows)
        : _finger(finger), _windows(windows) {}
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Victory; }
    void Step() override;

private:
    BotFinger& _finger;
    UI::GameWindowManagerMirror& _windows;
};

}  // namespace Game::Bot
