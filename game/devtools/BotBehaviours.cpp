/*
 * Plays the game by itself, one decision for each Step. The behaviours look at the windows afresh
 * every time instead of following a script; only the pause counter of the menu behaviour lasts
 * from one step to the next. In the menu a chain of handlers is asked in order of urgency, and
 * going to the next level is what remains when none of them had anything to do. Most actions are
 * taps through the finger, which refuses a control that is covered or off the screen, so a failed
 * tap is simply tried again in a later step.
 */
#include "game/devtools/BotBehaviours.h"

#include <algorithm>
#include <string_view>
#include <vector>

#include "engine/ui/Button.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/devtools/BotFinger.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/levelwindows/WinWindow.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/menu/tabs/HomeTabWindow.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/shared/LogSystem.h"
#include "game/shop/BuyEnergyWindow.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/shop/daily/DailyRewardWindow.h"
#include "game/shop/daily/UiDailyRewardMainWindow.h"
#include "game/shop/gifts/UnlockBoosterWindow.h"
#include "game/shop/storages/EnergyStorageWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/MenuTutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::Bot {

MenuBotBehaviour::MenuBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                                   UI::MenuWindowManagerMirror& menuWindows,
                                   Managers::EnergyManager::EnergyManager& energyManager,
                                   Managers::EnergyStorageManager::EnergyStorageManager& energyStorage,
                                   const Managers::DailyRewardsManager::DailyRewardsManager& dailyRewards,
                                   Managers::SaveManager::ISaveManager& saveManager)
    : _finger(finger),
      _globalWindows(globalWindows),
      _menuWindows(menuWindows),
      _energyManager(energyManager),
      _energyStorage(energyStorage),
      _dailyRewards(dailyRewards),
      _saveManager(saveManager) {}

void MenuBotBehaviour::Step() {
    // Set to 3, it lets the next three calls pass, and the fourth acts again.
    if (_sleep > 0) {
        --_sleep;
        return;
    }
    // Messages live in the global windows, so they can be closed even while there is no menu
    // manager.
    if (CloseMessage()) return;
    auto* windows = _menuWindows.GetManager();
    if (!windows || windows->GetWindow<UI::LoadingPackWindow>().IsShowing()) return;
    // The first handler that returns true ends the chain, so the order is the priority. Several
    // return true whenever their window is open, even if the tap failed; otherwise GoToLevel would
    // hide a window that still has something to give.
    const bool isStepDone = FollowTutorial(*windows) || TakeReward(*windows) || OpenChest(*windows) ||
                            FindEnergy() || LeaveBriefing(*windows) || UnpackEnergy(*windows);
    if (!isStepDone) GoToLevel(*windows);
}

bool MenuBotBehaviour::CloseMessage() {
    // One message for each step: if both are open, the error waits for the next one.
    if (_globalWindows.GetWindow<UI::GenericPopupWindow>().IsShowing()) {
        _globalWindows.Hide<UI::GenericPopupWindow>();
        return true;
    }
    if (!_globalWindows.GetWindow<UI::GenericErrorWindow>().IsShowing()) return false;
    _globalWindows.Hide<UI::GenericErrorWindow>();
    return true;
}

// It takes a moment to go.
bool MenuBotBehaviour::FollowTutorial(UI::MenuWindowManager& windows) {
    auto& tutorial = windows.GetWindow<UI::MenuTutorialWindow>();
    if (!tutorial.IsShowing()) return false;
    // The pause follows only a tap that landed; otherwise the next step tries again.
    if (_finger.TapButton(tutorial.GetObject(), "Touch")) _sleep = 3;
    return true;
}

bool MenuBotBehaviour::TakeReward(UI::MenuWindowManager& windows) {
    if (auto& gift = windows.GetWindow<UI::UnlockBoosterWindow>(); gift.IsShowing()) {
        _finger.TapButton(gift.GetObject(), "Get");
        return true;
    }
    if (auto& days = windows.GetWindow<UI::UiDailyRewardMainWindow>(); days.IsShowing()) {
        // "Ok" is tried only when "Get" could not be tapped.
        _finger.TapButton(days.GetObject(), "Get") || _finger.TapButton(days.GetObject(), "Ok");
        return true;
    }
    // These share a base class that names the button to press, so one search serves them all.
    const UI::RewardWindow* rewards[] = {
        &windows.GetWindow<UI::DailyRewardWindow>(), &windows.GetWindow<UI::ChestAdWindow>(),
        &windows.GetWindow<UI::ChestSuperAdWindow>(), &windows.GetWindow<UI::ChestLevelWindow>(),
        &windows.GetWindow<UI::ChestStarWindow>()};
    const auto open = std::ranges::find_if(rewards, [](auto* window) { return window->IsShowing(); });
    if (open == std::end(rewards)) return false;
    // There may be no active button yet. The step still counts as done, which keeps the window
    // open until there is one.
    if (auto* button = (*open)->GetActiveButton()) _finger.Tap(*button);
    return true;
}

bool MenuBotBehaviour::OpenChest(UI::MenuWindowManager& windows) {
    // The chests are on the home tab, beneath any window. With one open the chain moves on, and
    // GoToLevel clears the way for a later step.
    if (windows.IsShowingWindow() || _globalWindows.IsShowingWindow()) return false;
    auto& tabs = windows.GetTabsManager();
    auto& home = tabs.GetWindow<UI::HomeTabWindow>();
    // The ad's chest is a button itself.
    std::vector<std::string_view> chests{"AdChest", "OpenChest"};
    // Looked for only while the rewards can be opened, or the bot would keep returning to a button
    // with nothing behind it.
    if (_dailyRewards.IsOpen()) chests.push_back("DailyRewards");
    const auto isChest = [&](auto* button) {
        return std::ranges::find(chests, button->GetObject().Name()) != chests.end();
    };
    if (std::ranges::none_of(home.GetObject().FindAll<Engine::Button>(false), isChest)) return false;
    Systems::LogSystem::Debug("Need to click on chest!");
    // Showing the tab uses up this step; the tap follows in the next.
    if (!home.IsShowing()) {
        tabs.Show<UI::HomeTabWindow>();
        return true;
    }
    // Stops at the first chest that takes the tap. If none does, the result is false and the bot
    // goes on to the level instead of getting stuck here.
    return std::ranges::any_of(chests, [&](auto name) { return _finger.TapButton(home.GetObject(), name); });
}

bool MenuBotBehaviour::HasParcel() const {
    const auto parcels = _energyStorage.GetStoredEnergy();
    // No list at all and an empty list both mean that there is no parcel.
    return parcels && !parcels->empty();
}

bool MenuBotBehaviour::FindEnergy() {
    auto& shop = _globalWindows.GetWindow<UI::BuyEnergyWindow>();
    if (!shop.IsShowing()) return false;
    // Stored energy is used up first. Only without any is the price of one game granted directly,
    // and the shop closed.
    if (HasParcel()) {
        shop.OnStorageClick();
    } else {
        _energyManager.RestoreEnergy(_energyManager.EnergyPerGame());
        shop.OnCancelClick();
    }
    return true;
}

bool MenuBotBehaviour::UnpackEnergy(UI::MenuWindowManager& windows) {
    auto& storage = windows.GetTabsManager().GetWindow<UI::EnergyStorageWindow>();
    // With full energy the parcels stay where they are, and the chain ends in GoToLevel.
    if (!storage.IsShowing() || _energyManager.IsFull() || !HasParcel()) return false;
    const auto& rows = storage.GetItems();
    // One parcel is received for each step. If no row is ready, the result is false, so the bot
    // does not wait in this tab.
    const auto ready = std::ranges::find_if(rows, [](auto* row) { return row->IsToggledOn(); });
    if (ready != rows.end()) (*ready)->OnReceiveButtonClick();
    return ready != rows.end();
}

// At most one tap for each step: each choice is tried only if the one before it failed. "Play" is
// therefore reached once there is no explanation to continue and no booster left to take.
bool MenuBotBehaviour::LeaveBriefing(UI::MenuWindowManager& windows) {
    auto& briefing = windows.GetWindow<UI::BriefingWindow>();
    if (!briefing.IsShowing()) return false;
    // A new booster is explained first.
    _finger.TapButton(briefing.GetObject(), "Continue") || TakeBooster(briefing) ||
        _finger.TapButton(briefing.GetObject(), "Play");
    return true;
}

void MenuBotBehaviour::GoToLevel(UI::MenuWindowManager& windows) {
    // Windows of either manager could cover the play button, so both are cleared.
    if (windows.IsShowingWindow()) windows.HideAll();
    if (_globalWindows.IsShowingWindow()) _globalWindows.HideAll();
    auto& tabs = windows.GetTabsManager();
    auto& home = tabs.GetWindow<UI::HomeTabWindow>();
    // As in OpenChest, the tab comes first and the tap in a later step.
    if (!home.IsShowing()) return tabs.Show<UI::HomeTabWindow>();
    _finger.TapButton(home.GetObject(), "PlayButton");
}

bool MenuBotBehaviour::TakeBooster(const UI::BriefingWindow& briefing) {
    auto* save = _saveManager.GetActiveStorage();
    // The first try at a level is made without boosters; from one defeat on, they are taken.
    if (save->GetFailLevelCount(save->GetCurrentLevel()) < 1) return false;
    return std::ranges::any_of(briefing.GetObject().FindAll<UI::UIBoosterSlot>(false), [this](auto* slot) {
        // Slots in another state are passed over, so a booster that was already chosen is not
        // tapped again. The search ends with the first tap that lands, which makes it one booster
        // for each step.
        return slot->GetState() == UI::UIBoosterSlot::EState::None && _finger.Tap(slot->GetObject());
    });
}

void PreGameplayBotBehaviour::Step() {
    // Changes the state directly instead of tapping, but not before the scene is ready.
    if (_sceneManager.IsReady()) _gameManager.ChangeState(GameState::Gameplay);
}

void GameOverBotBehaviour::Step() {
    auto* windows = _windows.GetManager();
    // The manager can be absent, and then the step does nothing.
    if (!windows) return;
    auto& briefing = windows->GetWindow<UI::LevelBriefingWindow>();
    if (briefing.IsShowing()) _finger.TapButton(briefing.GetObject(), "Close");
}

void VictoryBotBehaviour::Step() {
    auto* windows = _windows.GetManager();
    if (!windows) return;
    auto& victory = windows->GetWindow<UI::WinWindow>();
    // Until the window allows it, steps pass without a tap.
    if (victory.IsAllowMovingForward()) _finger.TapButton(victory.GetObject(), "Continue");
}

}  // namespace Game::Bot
