/*
 * Keeps one local notification in step with the energy: at the start and on each announced change,
 * Refresh either cancels it or schedules it for the time when the energy is full.
 */
#include "game/economy/energy/EnergyNotificationHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/shared/NotificationSignals.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::EnergyManager {

using namespace Systems::NotificationSystem;

void EnergyNotificationHandler::Initialize() {
    _signalBus.Subscribe<EnergyCountChangedSignal>(this, &EnergyNotificationHandler::Refresh);
    Refresh();
}

void EnergyNotificationHandler::Refresh() {
    // Doubling avoids a division that would round: of 50 points, 26 cancel the notification and 25
    // still schedule it.
    if (_energyManager.GetCurrentEnergy() * 2 > _energyManager.GetMaximumEnergy()) {
        return _signalBus.Fire(CancelLocalNotificationSignal{NotificationId});
    }
    _signalBus.Fire(ScheduleLocalNotificationSignal{
        NotificationId, _localizationSystem._("ui.notification.energyrestored.title"_text),
        _localizationSystem._("ui.notification.energyrestored.text"_text), _energyManager.GetRestoreTime()});
}

}  // namespace Game::Managers::EnergyManager
