/*
 * Holds the coin count in memory, between a load from the active storage and an explicit write
 * back. Increase and Decrease touch only the memory, and SaveCoins puts the result into the
 * storage. A replaced profile loads the count anew, so changes that were not written by then are
 * lost.
 */
#include "game/economy/wallets/CoinManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/LogSystem.h"
#include "game/shared/WalletSignals.h"
#include "game/shared/helpers/Counts.h"

namespace Game::Managers::CoinManager {

void CoinSettings::Fields(Engine::FieldVisitor& visit) {
    visit("StartCoinsValue", StartCoinsValue)("CoinsPerLevel", CoinsPerLevel);
}

void CoinManager::Initialize() {
    Load();
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &CoinManager::OnProfileReplaced);
}

void CoinManager::Load() {
    // The configured start value goes along as the default for the storage.
    _currentCount = _saveManager.GetActiveStorage()->GetCoinCount(_settings.StartCoinsValue);
}

void CoinManager::OnProfileReplaced() {
    // Load comes first, as the signal carries the count of the new profile.
    Load();
    _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::Increase(int count, bool fireSignal) {
    _currentCount = AddToCount(_currentCount, count);
    if (fireSignal) _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::Decrease(int count) {
    // Having 30 coins and asking for 50 leaves 30, with no signal fired, so a caller that must
    // know the outcome has to ask HasCount before.
    if (!HasCount(count)) return Systems::LogSystem::Assert("Trying to set negative coins count.");
    _currentCount -= count;
    _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::SaveCoins() {
    // This sets the value in the active storage and fires CoinsSaveSignal, but doesn't call Save
    // on the save manager itself.
    _saveManager.GetActiveStorage()->SetCoinCount(_currentCount);
    _signalBus.Fire(CoinsSaveSignal{});
}

}  // namespace Game::Managers::CoinManager
