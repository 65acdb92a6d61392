#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/GameState.h"
#include "game/windows/Forward.h"

namespace Game::UI {
class BriefingWindow;
}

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

// Takes what the menu has to give, closes what else is open, and goes on to the next level. After a defeat it
// takes its boosters along. Energy that is missing comes from the storage, then from nowhere.
class MenuBotBehaviour final : public IBotBehaviour {
public:
    MenuBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                     UI::MenuWindowManagerMirror& menuWindows,
                     Managers::EnergyManager::EnergyManager& energyManager,
                     Managers::EnergyStorageManager::EnergyStorageManager& energyStorage,
                     const Managers::DailyRewardsManager::DailyRewardsManager& dailyRewards,
                     Managers::SaveManager::ISaveManager& saveManager);
    bool IsAllowedToRun(GameState gameState) const override { return gameState == GameState::Menu; }
    void Step() override;

private:
    // Each of them: true if this was the step.
    bool CloseMessage();
    bool FollowTutorial(UI::MenuWindowManager& windows);
    bool TakeReward(UI::MenuWindowManager& windows);
    bool OpenChest(UI::MenuWindowManager& windows);
    bool LeaveBriefing(UI::MenuWindowManager& windows);
    bool FindEnergy();
    bool UnpackEnergy(UI::MenuWindowManager& windows);
    void GoToLevel(UI::MenuWindowManager& windows);

    bool TakeBooster(const UI::BriefingWindow& briefing);
    bool HasParcel() const;

    BotFinger& _finger;
    UI::WindowManager& _globalWindows;
    UI::MenuWindowManagerMirror& _menuWindows;
    Managers::EnergyManager::EnergyManager& _energyManager;
    Managers::EnergyStorageManager::EnergyStorageManager& _energyStorage;
    const Managers::DailyRewardsManager::DailyRewardsManager& _dailyRewards;
    Managers::SaveManager::ISaveManager& _saveManager;
    // Steps that it lets pass.
    int _sleep = 0;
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
