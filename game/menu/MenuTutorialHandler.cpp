/*
 * Hands out a booster gift when the Home tab opens at a level that unlocks one. OnTabOpened looks
 * for the booster, GiveOnce gives the reward unless the save already holds the key for this level,
 * and then the window is shown. The gift and the window are guarded by separate marks, so the
 * window can come again without a second gift.
 */
#include "game/menu/MenuTutorialHandler.h"

#include <algorithm>
#include <string>

#include "engine/signals/SignalBus.h"
#include "game/level/IBooster.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/BoosterBalanceSettings.h"
#include "game/records/EnumExtensions.h"
#include "game/rewards/RewardGiver.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shop/gifts/UnlockBoosterWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Managers::BoosterManager::IBooster;

namespace {

// Used for the reward and for the window, so that the player is told the number he gets.
constexpr int gift = 3;

// The mark that the window leaves says that the player has seen the gift; this one, that he has it.
std::string GivenKey(int level) {
    // Level 7 gives "booster_given_7". The key is stored in saves, so changing its form would hand
    // out old gifts again.
    return "booster_given_" + std::to_string(level);
}

}  // namespace

MenuTutorialHandler::MenuTutorialHandler(const Managers::BoosterManager::BoosterManager& boosterManager,
                                         const MenuWindowManagerMirror& menuWindows,
                                         Engine::SignalBus& signalBus,
                                         Managers::SaveManager::ISaveManager& saveManager,
                                         Rewards::RewardGiver& rewardGiver)
    : _boosterManager(boosterManager),
      _menuWindows(menuWindows),
      _signalBus(signalBus),
      _saveManager(saveManager),
      _rewardGiver(rewardGiver) {}

void MenuTutorialHandler::Initialize() {
    _signalBus.Subscribe<TabWindowOpenedSignal>(this, &MenuTutorialHandler::OnTabOpened);
}

void MenuTutorialHandler::OnTabOpened(const TabWindowOpenedSignal& signal) {
    if (signal.Tab != ETabType::Home) return;
    // Dereferenced without a check: a save has to be active by the time the Home tab opens.
    auto& storage = *_saveManager.GetActiveStorage();
    const int level = storage.GetCurrentLevel();
    const auto* booster = FindUnlocked(level);
    if (!booster || storage.GetIsBoosterAlreadyUnlocked(level)) return;
    // Given before the window is asked for. If there is no window manager now, the gift is kept
    // and a later opening of the tab can still show it.
    GiveOnce(*booster, storage);
    if (auto* windows = _menuWindows.GetManager())
        windows->Show<UnlockBoosterWindow>({booster->BalanceSettings().Type, gift});
}

const IBooster* MenuTutorialHandler::FindUnlocked(int level) const {
    const auto boosters = _boosterManager.GetBonuses();
    // The level has to match exactly, and if two boosters share one, only the first is found.
    const auto found = std::ranges::find_if(
        boosters, [level](auto* booster) { return booster->BalanceSettings().UnlockLevel == level; });
    return found == boosters.end() ? nullptr : *found;
}

void MenuTutorialHandler::GiveOnce(const IBooster& booster, Managers::SaveManager::ISaveStorage& storage) {
    const auto key = GivenKey(storage.GetCurrentLevel());
    if (storage.Has(key)) return;
    // Before the gift, which saves both.
    storage.Set(key, true);
    _rewardGiver.Give({{EnumExtensions::GetRewardKind(booster.BalanceSettings().Type), gift}},
                      {.Reason = Systems::AnalyticsSystem::EBuyItemReason::Tutorial});
}

}  // namespace Game::UI
