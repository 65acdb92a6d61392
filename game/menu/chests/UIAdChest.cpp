/*
 * Shows the chest that is opened for an ad only while it is due and an ad can be played. Construct
 * subscribes to the changes that bear on this, and Refresh weighs the whole condition anew each
 * time. Opening the chest hides it at once, and a developer command can make its waiting time
 * count as over.
 */
#include "game/menu/chests/UIAdChest.h"

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/economy/ads/AdSystem.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/NetworkSignals.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Managers;

BRENNVALE_COMPONENT(UIAdChest, UIButton);

void UIAdChest::Construct(const ChestManager::ChestManager& chestManager,
                          SaveManager::ISaveManager& saveManager,
                          const NetworkTimeManager::INetworkTimeManager& time,
                          const Systems::AdSystem& adSystem,
                          const NetworkManager::INetworkManager& networkManager) {
    _chestManager = &chestManager;
    _saveManager = &saveManager;
    _time = &time;
    _adSystem = &adSystem;
    _networkManager = &networkManager;
    // The bus was stored by UIButton::Construct, which must have run before this.
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<NetworkTimeManager::NetworkTimeReloadedSignal>(this, &UIAdChest::Refresh);
    signalBus.Subscribe<NetworkManager::NetworkStatusChangedSignal>(this, &UIAdChest::Refresh);
    signalBus.Subscribe<LevelSettingsManager::LevelSettingsUpdatedSignal>(this, &UIAdChest::Refresh);
    signalBus.Subscribe<ABTestManager::ABTestSettingsChangedSignal>(this, &UIAdChest::Refresh);
    signalBus.Subscribe<ChestManager::ChestOpenSignal>(this, &UIAdChest::OnChestOpened);
    signalBus.Subscribe<ChestManager::ChestGetSignal>(this, &UIAdChest::Refresh);
    signalBus.Subscribe<DevModeCommandSignal>(this, &UIAdChest::OnCommand);
}

void UIAdChest::OnButtonClick() {
    GetMenuWindows().Show<ChestAdWindow>();
}

void UIAdChest::Refresh() {
    GetObject().SetActive(IsDue() && CanShowAd());
}

bool UIAdChest::IsDue() const {
    const auto* storage = _saveManager->GetActiveStorage();
    // Without an active storage there is no chest. The level must exceed the minimum: with a
    // minimum of 10 the chest can first appear at level 11.
    if (!storage || storage->GetCurrentLevel() <= _chestManager->GetAdChestMinimumLevel()) return false;
    // Either wait is enough. With an interval of 3600 seconds, 3600 is still too early and 3601 is
    // due. With an interval of 5 levels and the last opening at level 20, level 25 is already due.
    return _time->GetTotalSeconds() - storage->GetLastTimeAdChestOpened() >
               _chestManager->GetAdChestIntervalInSeconds() ||
           storage->GetCurrentLevel() - storage->GetLastLevelAdChestOpened() >=
               _chestManager->GetAdChestIntervalInLevels();
}

// A chest that is due still stays hidden while offline or while no ad is ready.
bool UIAdChest::CanShowAd() const {
    return _adSystem->IsInitialized() && _adSystem->IsAdChestPlacementReady() &&
           _networkManager->IsNetworkAviability();
}

void UIAdChest::OnChestOpened(const ChestManager::ChestOpenSignal& signal) {
    // Opening a chest of another type leaves this one as it is.
    if (signal.ChestType == ChestManager::EChestType::AdChest) GetObject().SetActive(false);
}

void UIAdChest::OnCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::RestoreChests) return;
    // Two intervals back, since the comparison in IsDue is strict. At time 10000 with an interval
    // of 3600 this stores 2800, and the 7200 elapsed are enough; one interval back would give
    // exactly 3600 and fail.
    _saveManager->GetActiveStorage()->SetLastTimeAdChestOpened(
        _time->GetTotalSeconds() - 2 * _chestManager->GetAdChestIntervalInSeconds());
    // The level minimum and the ad conditions still apply, so the command alone does not force the
    // chest to appear.
    Refresh();
}

}  // namespace Game::UI
