/*
 * Counts the rewarded ads watched since the chest was last opened and shows them against the
 * number needed. IsThere decides from the save, the settings and the running test whether the
 * player has the chest at all; UpdateState then works out the progress. Both work from the saved
 * totals each time, so the signals only need to trigger a refresh.
 */
#include "game/menu/chests/UISuperAdChest.h"

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EScreenType.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers;

namespace {

// Who has watched so many needs no level to know what it is about.
constexpr int familiarAfter = 3;

}  // namespace

BRENNVALE_COMPONENT(UISuperAdChest, UIChest);

void UISuperAdChest::Construct(SaveManager::ISaveManager& saveManager,
                               const ABTestManager::ABTestManager& abTestManager,
                               const ChestManager::ChestManager& chestManager) {
    _saveManager = &saveManager;
    _abTestManager = &abTestManager;
    _chestManager = &chestManager;
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<Systems::AnalyticsSystem::AdWatchedCountUpdated>(this, &UISuperAdChest::UpdateState);
    signalBus.Subscribe<ABTestManager::ABTestSettingsChangedSignal>(this, &UISuperAdChest::UpdateState);
    signalBus.Subscribe<ChestManager::ChestGetSignal>(this, &UISuperAdChest::UpdateState);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UISuperAdChest::UpdateState);
}

bool UISuperAdChest::IsThere(const SaveManager::ISaveStorage& storage) const {
    // Either condition is enough to pass: two ads watched and a level below the limit hide the
    // chest, while a third ad or reaching the level lets it through to the checks below.
    if (storage.GetRewardedAdWatchesCount() < familiarAfter &&
        storage.GetCurrentLevel() < _chestManager->GetSuperAdChestShowLevel())
        return false;
    // There may be no such test for this player, hence the null check ahead of IsEnabled.
    const auto* test =
        _abTestManager->GetRunningTest(Engine::EnumToText(ABTestManager::ABTests::SuperAdChest));
    // None needed would be a chest that is always full.
    return _chestManager->GetSuperAdChestEnabled() && test && test->IsEnabled() &&
           _chestManager->GetSuperAdChestCount() > 0;
}

void UISuperAdChest::UpdateState() {
    const auto* storage = _saveManager->GetActiveStorage();
    // Without an active save there is nothing to count from, so the chest is hidden.
    const bool isThere = storage && IsThere(*storage);
    GetObject().SetActive(isThere);
    if (!isThere) return;
    // IsThere has made sure that this is above zero, which the remainder and the division in
    // SetProgress rely on.
    const int needed = _chestManager->GetSuperAdChestCount();
    // The watched total is not reset; the save holds its value at the latest opening. With 12
    // watched, 10 at that opening and 5 needed, this is 2 and shows 2/5. With 16 it is 6, which is
    // shown as a full 5.
    const int watched = storage->GetRewardedAdWatchesCount() - storage->GetSuperAdChestLatestOpen();
    SetProgress(watched >= needed ? needed : watched % needed, needed);
    // Replaces the 5/5 that SetProgress wrote. SetCount is used instead of Announce, so no sound
    // is played.
    if (watched >= needed) SetCount(GetLocalization()._("ui.window.chest.open"_text));
}

void UISuperAdChest::OnOpenClick() {
    GetMenuWindows().Show<ChestSuperAdWindow>();
}

UIChest::Explanation UISuperAdChest::Explain() const {
    return {"PopupSuperAdChest", "ui.popup.super_ad_chest.header"_text, "ui.popup.super_ad_chest.text"_text,
            _chestManager->GetSuperAdChestCount(), Systems::AnalyticsSystem::EScreenType::ChestSuperAdPopup};
}

}  // namespace Game::UI
