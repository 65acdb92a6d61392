#include "game/economy/wallets/CoinManager.h"

#include <algorithm>
#include <cstdint>
#include <limits>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LogSystem.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::CoinManager {

void CoinSettings::Fields(Engine::FieldVisitor& visit) {
    visit("StartCoinsValue", StartCoinsValue)("CoinsPerLevel", CoinsPerLevel);
}

void CoinManager::Initialize() {
    _currentCount = _saveManager.GetActiveStorage()->GetCoinCount(_settings.StartCoinsValue);
}

void CoinManager::Reset() {
    Initialize();
    _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::Increase(int count, bool fireSignal) {
    // A full purse is no debt.
    _currentCount = static_cast<int>(
        std::min<std::int64_t>(std::int64_t{_currentCount} + count, std::numeric_limits<int>::max()));
    if (fireSignal) _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::Decrease(int count) {
    if (!HasCount(count)) return Systems::LogSystem::Assert("Trying to set negative coins count.");
    _currentCount -= count;
    _signalBus.Fire(CoinsUpdatedSignal{_currentCount});
}

void CoinManager::SaveCoins() {
    _saveManager.GetActiveStorage()->SetCoinCount(_currentCount);
    _signalBus.Fire(CoinsSaveSignal{});
}

}  // namespace Game::Managers::CoinManager
