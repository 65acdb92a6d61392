#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/economy/Forward.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::EnergyStorageManager {

struct EnergyStorageSettings {
    // Parcels of a new player.
    int StartCount = 5;

    void Fields(Engine::FieldVisitor& visit);
};

// Parcels of energy that the player has won and can use when he likes, the oldest first. There is room for
// ten; one more drops the oldest. Every change is saved and announced by EnergyStorageUpdatedSignal.
class EnergyStorageManager final : public Engine::IInitializable {
public:
    using Parcels = std::shared_ptr<std::vector<EnergyStorage>>;

    EnergyStorageManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                         EnergyManager::EnergyManager& energyManager, const EnergyStorageSettings& settings);
    void Initialize() override;

    Parcels GetStoredEnergy() const;
    bool IsFull() const;
    // The parcel is used up even if the energy is full, so ask before. An unknown one is ignored.
    void ConsumeEnergy(const std::string& guid);

private:
    void OnProfileReplaced();
    void Store(Parcels parcels, EnergyStorageUpdatedSignal::EChangeStatus change);
    void OnPush(const PushEnergyToStorageSignal& signal);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    EnergyManager::EnergyManager& _energyManager;
    Parcels _initialParcels;
};

}  // namespace Game::Managers::EnergyStorageManager
