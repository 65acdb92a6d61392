/*
 * Replaces the active save storage with a fresh one at level 0 and then has each manager that
 * holds player state reset itself. Run drives it all: MakeNewProfile comes first, so that a
 * manager that goes to the active storage during its reset finds the new one there. A signal and a
 * save close the sequence.
 */
#include "game/devtools/ProfileReset.h"

#include "engine/signals/SignalBus.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/EnergyStorageManager.h"
#include "game/economy/storages/LifeStorageManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/market/SaleManager.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::Dev {

ProfileReset::ProfileReset(Engine::SignalBus& signalBus, Managers::SaveManager::ISaveManager& saveManager,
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
                           Managers::SaleManager::SaleManager& saleManager)
    : _signalBus(signalBus),
      _saveManager(saveManager),
      _abTestManager(abTestManager),
      _completedLevels(completedLevels),
      _coinManager(coinManager),
      _starManager(starManager),
      _energyManager(energyManager),
      _lifesManager(lifesManager),
      _bonusManager(bonusManager),
      _boosterManager(boosterManager),
      _lifeStorage(lifeStorage),
      _energyStorage(energyStorage),
      _saleManager(saleManager) {}

void ProfileReset::MakeNewProfile() {
    // With no active storage there is nothing to remove, and the new one is made all the same.
    if (const auto old = _saveManager.GetActiveStorageReference()) _saveManager.RemoveStorage(old->FileName);
    // The name to activate is taken from what CreateStorage returns, not from the text passed in,
    // so the two need not be equal.
    _saveManager.SetActiveStorage(_saveManager.CreateStorage("player").FileName);
    // Relies on the line above: the storage is used without a null test.
    _saveManager.GetActiveStorage()->SetCurrentLevel(0);
}

void ProfileReset::Run() {
    MakeNewProfile();
    _completedLevels.Reset();
    _abTestManager.Run();
    _coinManager.Reset();
    _starManager.Reset();
    _energyManager.Reset();
    _lifesManager.Reset();
    _bonusManager.Reset();
    _boosterManager.Reset();
    _lifeStorage.Reset();
    _energyStorage.Reset();
    _saleManager.Reset();
    // Fired after the resets, so that listeners see the new state. The 0 matches the level set in
    // MakeNewProfile; UIRandomLevelButton, for one, refreshes on this signal.
    _signalBus.Fire(Managers::LevelSettingsManager::LevelSettingsUpdatedSignal{0});
    // Comes last, so that whatever the resets and the listeners have written by now can go into
    // this save.
    _saveManager.Save(false);
}

}  // namespace Game::Dev
