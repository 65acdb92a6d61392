/*
 * Keeps the player's won energy parcels in the active save and turns one of them into energy on
 * request. Pushes arrive as signals, pass through the StorageBank helpers, which build a changed
 * copy of the array, and end in Store, which writes, saves and announces. Only the starting
 * parcels are held here; the current ones are read from the active storage each time, so there is
 * no second copy to keep in step.
 */
#include "game/economy/storages/EnergyStorageManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/StorageBank.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::EnergyStorageManager {

using EChangeStatus = EnergyStorageUpdatedSignal::EChangeStatus;

namespace {

constexpr int initialEnergy = 10;

// The index makes the ids unique, as ConsumeEnergy looks parcels up by id. A count of 5 gives
// initial_0 to initial_4, which is 50 energy together; a count of 0 gives an empty array, not a
// null one.
EnergyStorageManager::Parcels MakeInitialParcels(int count) {
    auto parcels = std::make_shared<std::vector<EnergyStorage>>();
    for (int i = 0; i < count; ++i) {
        parcels->push_back({"initial_" + std::to_string(i), EnergyStorage::ESourceType::Initial,
                            "ui.energystorage.initial.source", initialEnergy});
    }
    return parcels;
}

}  // namespace

void EnergyStorageSettings::Fields(Engine::FieldVisitor& visit) {
    visit("StartCount", StartCount);
    // Both ends are allowed: 0 starts with an empty storage, 10 with a full one.
    visit.Check(StartCount >= 0 && StartCount <= static_cast<int>(StorageBank::MAX_SIZE), "StartCount",
                "has to fit into the storage");
}

EnergyStorageManager::EnergyStorageManager(Engine::SignalBus& signalBus,
                                           SaveManager::ISaveManager& saveManager,
                                           EnergyManager::EnergyManager& energyManager,
                                           const EnergyStorageSettings& settings)
    : _signalBus(signalBus),
      _saveManager(saveManager),
      _energyManager(energyManager),
      _initialParcels(MakeInitialParcels(settings.StartCount)) {}

void EnergyStorageManager::Initialize() {
    _signalBus.Subscribe<PushEnergyToStorageSignal>(this, &EnergyStorageManager::OnPush);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &EnergyStorageManager::OnProfileReplaced);
    const auto parcels = GetStoredEnergy();
    // Push drops no more than one entry, so pushing alone would never bring an overlong array back
    // to the limit. Here the newest go: of 12 parcels the first 10 stay. This writes to the
    // storage only, without a save request or a signal.
    if (parcels->size() <= StorageBank::MAX_SIZE) return;
    const auto end = parcels->begin() + StorageBank::MAX_SIZE;
    _saveManager.GetActiveStorage()->SetStoredEnergy(
        std::make_shared<std::vector<EnergyStorage>>(parcels->begin(), end));
}

EnergyStorageManager::Parcels EnergyStorageManager::GetStoredEnergy() const {
    return _saveManager.GetActiveStorage()->GetStoredEnergy(_initialParcels);
}

bool EnergyStorageManager::IsFull() const {
    return GetStoredEnergy()->size() >= StorageBank::MAX_SIZE;
}

void EnergyStorageManager::Store(Parcels parcels, EChangeStatus change) {
    // The storage is written before the signal is fired, so a listener that calls GetStoredEnergy
    // already sees the change.
    _saveManager.GetActiveStorage()->SetStoredEnergy(std::move(parcels));
    _saveManager.Save(false);
    _signalBus.Fire(EnergyStorageUpdatedSignal{change});
}

void EnergyStorageManager::OnPush(const PushEnergyToStorageSignal& signal) {
    const EnergyStorage parcel{signal.Guid, signal.SourceType, signal.SourceName, signal.Count};
    // A signal with an empty Guid is fine: Push gives the parcel a new id. It needs one, because
    // Find refuses an empty id and the parcel could never be consumed.
    Store(StorageBank::Push(GetStoredEnergy(), parcel), EChangeStatus::Added);
}

void EnergyStorageManager::ConsumeEnergy(const std::string& guid) {
    const auto parcels = GetStoredEnergy();
    // Find returns a copy of the entry, so its Count doesn't depend on the array any more.
    const auto parcel = StorageBank::Find(parcels, guid);
    if (!parcel) return;
    if (!_energyManager.IsFull()) _energyManager.RestoreEnergy(parcel->Count);
    Store(StorageBank::Without(parcels, guid), EChangeStatus::Removed);
}

void EnergyStorageManager::OnProfileReplaced() {
    // The storage is handed the very array that this class holds. It stays unchanged for the next
    // reset only as long as changes go through StorageBank, which copies first.
    Store(_initialParcels, EChangeStatus::Removed);
}

}  // namespace Game::Managers::EnergyStorageManager
