/*
 * Declares the reset as one public call over references to the managers it touches. It keeps no
 * state of its own between calls, so Run can be called again and starts over with whatever storage
 * is active then.
 */
#pragma once

namespace Engine {
// Forward declarations are enough here, as the class holds nothing but references. The source file
// includes the full headers, since it calls into these types.
class SignalBus;
}
namespace Game::Managers {
namespace ABTestManager {
class ABTestManager;
}
namespace BonusManager {
class BonusManager;
}
namespace BoosterManager {
class BoosterManager;
}
namespace CoinManager {
class CoinManager;
}
namespace EnergyManager {
class EnergyManager;
}
namespace EnergyStorageManager {
class EnergyStorageManager;
}
namespace LevelCompletedManager {
class LevelCompletedManager;
}
namespace LifeStorageManager {
class LifeStorageManager;
}
namespace LifesManager {
class LifesManager;
}
namespace SaleManager {
class SaleManager;
}
namespace SaveManager {
class ISaveManager;
}
namespace StarManager {
class StarManager;
}
}  // namespace Game::Managers

namespace Game::Dev {

// Throws the player's profile away and begins a new one. Whoever keeps some of it in memory reads it anew.
class ProfileReset final {
public:
    // Stores the references and does nothing else; the profile stays untouched until Run.
    // Everything passed in has to outlive this object.
    ProfileReset(Engine::SignalBus& signalBus, Managers::SaveManager::ISaveManager& saveManager,
                 Managers::ABTestManager::ABTestManager& abTestManager,
                 Managers::LevelCompletedManager::LevelCompletedManager& completedLevels,
                 Managers::CoinManager::CoinManager& coinManager,
                 Managers::StarManager::StarManager& starManager,
                 Managers::EnergyManager::EnergyManager& energyManager,
                 Managers::LifesManager::LifesManager& lifesManager,
                 Managers::BonusManager::BonusManager& bonusManager,
                 Managers::BoosterManager::BoosterManager& boosterManager,
                 Managers::LifeStorageManager::LifeStorageManager& lifeStorage,
                 Managers::EnergyStorageManager::EnergyStorageManager& energyStorage,
                 Managers::SaleManager::SaleManager& saleManager);
    // The order inside matters: storage first, managers next, then the signal and the save. A
    // manager added to the class needs its Reset between the new storage and the signal.
    void Run();

private:
    // One step of Run. Alone it would leave the managers without their reset.
    void MakeNewProfile();

    Engine::SignalBus& _signalBus;
    Managers::SaveManager::ISaveManager& _saveManager;
    Managers::ABTestManager::ABTestManager& _abTestManager;
    Managers::LevelCompletedManager::LevelCompletedManager& _completedLevels;
    Managers::CoinManager::CoinManager& _coinManager;
    Managers::StarManager::StarManager& _starManager;
    Managers::EnergyManager::EnergyManager& _energyManager;
    Managers::LifesManager::LifesManager& _lifesManager;
    Managers::BonusManager::BonusManager& _bonusManager;
    Managers::BoosterManager::BoosterManager& _boosterManager;
    Managers::LifeStorageManager::LifeStorageManager& _lifeStorage;
    Managers::EnergyStorageManager::EnergyStorageManager& _energyStorage;
    Managers::SaleManager::SaleManager& _saleManager;
};

}  // namespace Game::Dev
