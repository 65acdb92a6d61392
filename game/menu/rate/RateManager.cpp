/*
 * Decides when a window closes whether to ask for a rating, and asks with a RateWindow once the
 * screen is quiet. OnCloseWindow checks the saved settings and starts the routine Ask, which
 * waits, shows the window and notes the time. Rated, called from that window, sets the flag that
 * ends the questions for good. What has been asked and answered lives in the active storage, so it
 * outlasts this object.
 */
#include "game/menu/rate/RateManager.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/AsyncManager.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/menu/rate/RateWindow.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::Managers::RateManager {

namespace {

// In seconds: 24 * 3600. It is a span since the last question, not a calendar day.
constexpr double day = 86400;

}  // namespace

RateManager::RateManager(Engine::SignalBus& signalBus, UI::MenuWindowManager& windowManager,
                         SaveManager::ISaveManager& saveManager, AsyncManager::AsyncManager& asyncManager,
                         const NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                         const RateSettings& rateSettings,
                         const RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                         const Effects::FXDroppableItemManager& flights)
    : _signalBus(signalBus),
      _windowManager(windowManager),
      _saveManager(saveManager),
      _asyncManager(asyncManager),
      _networkTimeManager(networkTimeManager),
      _rateSettings(rateSettings),
      _remoteSettings(remoteSettings),
      _flights(flights) {}

void RateManager::Initialize() {
    _signalBus.Subscribe<UI::CloseWindowSignal>(this, &RateManager::OnCloseWindow);
}

void RateManager::Rated() {
    auto& storage = *_saveManager.GetActiveStorage();
    // The settings go back as a whole, with the time and the other flag as they were read.
    auto settings = storage.GetRateManagerSettings();
    settings->IsRated = true;
    storage.SetRateManagerSettings(std::move(settings));
    _saveManager.Save(false);
}

void RateManager::OnCloseWindow(const UI::CloseWindowSignal& signal) {
    const auto settings = _saveManager.GetActiveStorage()->GetRateManagerSettings();
    if (signal.Trigger == ERateTrigger::AdChest || settings->IsRated || _waiting.IsRunning()) return;
    // Ask sets IsFirstRateEvent, so true means that he was asked before. Then the day's pause
    // decides, otherwise the rule for the first time.
    if (settings->IsFirstRateEvent ? !IsTimeAgain() : !IsFirstTime(signal.Trigger)) return;
    _waiting = _asyncManager.StartRoutine(Ask(signal.Trigger), _lifetime);
}

bool RateManager::IsFirstTime(ERateTrigger trigger) const {
    const auto* remote = _remoteSettings.GetRemoteRateSettings();
    // Remote settings, if there are any, replace the installed rule entirely.
    const auto rule = remote ? remote->ToRateSettings() : _rateSettings;
    const auto wanted = rule.ChestTrigger == RateSettings::Trigger::StarChest ? ERateTrigger::StarChest
                                                                              : ERateTrigger::LevelChest;
    // With a rule.Level of 5 this holds from a current level of 4 on, as 4 + 1 = 5.
    return trigger == wanted && _saveManager.GetActiveStorage()->GetCurrentLevel() + 1 >= rule.Level;
}

bool RateManager::IsTimeAgain() const {
    const double last = _saveManager.GetActiveStorage()->GetRateManagerSettings()->LastTime;
    // Last asked at 1000, he can be asked again from 87400 on.
    return _networkTimeManager.GetTotalSeconds() - last >= day;
}

Engine::Routine RateManager::Ask(ERateTrigger trigger) {
    co_await Engine::Seconds(0.25);
    co_await Engine::Until(
        [this] { return !_windowManager.IsShowingWindow() && !_flights.IsAnythingFlying(); });
    _windowManager.Show<UI::RateWindow>({trigger});
    // Read after the wait, so that changes made to the settings meanwhile are kept. The question
    // counts once it is shown, whether or not he answers.
    auto& storage = *_saveManager.GetActiveStorage();
    auto settings = storage.GetRateManagerSettings();
    settings->IsFirstRateEvent = true;
    settings->LastTime = _networkTimeManager.GetTotalSeconds();
    storage.SetRateManagerSettings(std::move(settings));
    _saveManager.Save(false);
}

}  // namespace Game::Managers::RateManager
