/*
 * Shows the present of one day as a closed chest and gives it through the course that RewardWindow
 * lays down. Show picks the chest and the contents by the day in _params, and OnTaking marks the
 * day as opened and reports it. OnTaken then puts up an explanation unless the save says it was
 * seen. SetParams has to come before Show.
 */
#include "game/shop/daily/DailyRewardWindow.h"

#include "game/core/IGameAnalytics.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/Reward.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using namespace Systems::AnalyticsSystem;

BRENNVALE_COMPONENT(DailyRewardWindow, RewardWindow);

// RewardWindow::Construct has to run as well: this one hides it by name, and GetChestManager reads
// a pointer that is set there.
void DailyRewardWindow::Construct(WindowManager& globalWindows,
                                  Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                                  Managers::SaveManager::ISaveManager& saveManager) {
    _globalWindows = &globalWindows;
    _dailyRewardsManager = &dailyRewardsManager;
    _saveManager = &saveManager;
}

void DailyRewardWindow::Show() {
    BeginVisit(EScreenType::DailyRewards);
    // Days count from 1 and chests from 0, so a day with the value 3 shows the chest at index 2. A
    // value of 0 would wrap to a huge index, and at() would throw.
    ShowClosed(static_cast<std::size_t>(_params.Day) - 1, GetChestManager().GetDailyReward(_params.Day));
    StandardWindow::Show();
}

void DailyRewardWindow::OnTaking() {
    _dailyRewardsManager->Open();
    // Without analytics just the report is left out; the day has been opened by then.
    if (!GetAnalytics()) return;
    const auto items = GetChestManager().ConvertIntoAnalyticItems(GetItems());
    GetAnalytics()->Report(DailyRewardReceived{static_cast<int>(_params.Day), {items.begin(), items.end()}});
}

Rewards::RewardOrigin DailyRewardWindow::GetOrigin() const {
    using Managers::EnergyStorageManager::EnergyStorage;
    using Managers::LifeStorageManager::LifeStorage;
    // Position stays empty here because OnGetClick fills in the place of the pressed button.
    return {.Reason = EBuyItemReason::DailyReward,
            .EnergySource = EnergyStorage::ESourceType::StarChest,
            .LifeSource = LifeStorage::ESourceType::StarChest,
            .Rounding = Rewards::ERestoreRounding::Down,
            .Flight = Rewards::RewardFlight{.Position = {}, .CoinsToHome = true, .WithItems = true}};
}

void DailyRewardWindow::OnTaken() {
    const auto explanation = "tutorial.daily_rewards_2"_text;
    if (_saveManager->GetActiveStorage()->GetIsTutorialAlreadyVisible(explanation)) return;
    _globalWindows->Show<GenericErrorWindow>(
        {.Message = explanation,
         .Ok = "ui.window.spaceerror.ok"_text,
         .OkCallback =
             [explanation, saveManager = _saveManager] {
                 // The text key is also the key of the flag. It is set on OK and not on showing,
                 // so an explanation that was never confirmed comes again. The callback takes the
                 // save manager and not this window, which is already closing.
                 saveManager->GetActiveStorage()->SetIsTutorialAlreadyVisible(explanation);
                 saveManager->Save(false);
             },
         .WithExit = false});
}

}  // namespace Game::UI
