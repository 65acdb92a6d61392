#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/economy/Forward.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::LifeStorageManager {

// Lives that the player has won and can use when he likes; it works as the storage of energy does.
class LifeStorageManager final : public Engine::IInitializable {
public:
    using Lifes = std::shared_ptr<std::vector<LifeStorage>>;

    LifeStorageManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                       LifesManager::LifesManager& lifesManager)
        : _signalBus(signalBus), _saveManager(saveManager), _lifesManager(lifesManager) {}
    void Initialize() override;

    Lifes GetStoredLifes() const;
    // The life is used up even if they are full, so ask before. An unknown one is ignored.
    void ConsumeLife(const std::string& guid);

private:
    void OnProfileReplaced();
    void Store(Lifes lifes, LifeStorageUpdatedSignal::EChangeStatus change);
    void OnPush(const PushLifeToStorageSignal& signal);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    LifesManager::LifesManager& _lifesManager;
};

}  // namespace Game::Managers::LifeStorageManager
