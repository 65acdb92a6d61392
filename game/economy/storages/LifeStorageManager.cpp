/*
 * Keeps the player's won lives in the active save and hands one to the LifesManager when it is
 * consumed. Both ways of changing the storage, a push signal and ConsumeLife, build a new array
 * with StorageBank and pass it to Store. Nothing is cached here, so there is nothing to load in
 * Initialize.
 */
#include "game/economy/storages/LifeStorageManager.h"

#include "engine/signals/SignalBus.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/StorageBank.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::LifeStorageManager {

using EChangeStatus = LifeStorageUpdatedSignal::EChangeStatus;

void LifeStorageManager::Initialize() {
    _signalBus.Subscribe<PushLifeToStorageSignal>(this, &LifeStorageManager::OnPush);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &LifeStorageManager::OnProfileReplaced);
}

LifeStorageManager::Lifes LifeStorageManager::GetStoredLifes() const {
    return _saveManager.GetActiveStorage()->GetStoredLifes();
}

void LifeStorageManager::Store(Lifes lifes, EChangeStatus change) {
    // Write first, fire last: listeners that read the lives back on the signal must find the new
    // array.
    _saveManager.GetActiveStorage()->SetStoredLifes(std::move(lifes));
    _saveManager.Save(false);
    _signalBus.Fire(LifeStorageUpdatedSignal{change});
}

void LifeStorageManager::OnPush(const PushLifeToStorageSignal& signal) {
    const LifeStorage life{signal.Guid, signal.SourceType, signal.SourceName};
    // With ten lives stored, the oldest makes room for this one and the size stays ten.
    Store(StorageBank::Push(GetStoredLifes(), life), EChangeStatus::Added);
}

void LifeStorageManager::ConsumeLife(const std::string& guid) {
    const auto lifes = GetStoredLifes();
    // An unknown or empty guid ends here, before a life is restored, so a repeated call for the
    // same guid gives nothing twice.
    if (!StorageBank::Find(lifes, guid)) return;
    // Does nothing if there is none to restore.
    _lifesManager.RestoreLife();
    Store(StorageBank::Without(lifes, guid), EChangeStatus::Removed);
}

void LifeStorageManager::OnProfileReplaced() {
    // The replaced profile starts with no stored lives; the array is empty and not null, since the
    // StorageBank helpers dereference it.
    Store(std::make_shared<std::vector<LifeStorage>>(), EChangeStatus::Removed);
}

}  // namespace Game::Managers::LifeStorageManager
