/*
 * Keeps a local notification in step with the daily reward: each update signal cancels it while a
 * reward is open, or schedules it for the time the next one opens.
 */
#include "game/rewards/daily/DailyRewardNotificationHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/shared/NotificationSignals.h"

namespace Game::Managers::DailyRewardsManager {

using namespace Systems::NotificationSystem;

void DailyRewardNotificationHandler::Initialize() {
    _signalBus.Subscribe<DailyRewardsUpdatedSignal>(this, &DailyRewardNotificationHandler::Refresh);
    Refresh();
}

void DailyRewardNotificationHandler::Refresh() {
    // Also false until the network time is known; the manager then fires the update signal, which
    // brings control back here.
    if (!_dailyRewardsManager.IsUnlocked()) return;
    if (_dailyRewardsManager.IsOpen()) return _signalBus.Fire(CancelLocalNotificationSignal{NotificationId});
    _signalBus.Fire(ScheduleLocalNotificationSignal{
        NotificationId, _localizationSystem._("ui.notification.dailyreward.title"_text),
        _localizationSystem._("ui.notification.dailyreward.text"_text),
        _dailyRewardsManager.GetRestoreTime()});
}

}  // namespace Game::Managers::DailyRewardsManager
