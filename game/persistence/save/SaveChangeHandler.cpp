/*
 * Subscribes one method to five signals about coins, stars, energy, boosters and bonuses, and
 * answers each with a request to save.
 */
#include "game/persistence/save/SaveChangeHandler.h"

#include "game/shared/CountChangedSignals.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::SaveManager {

void SaveChangeHandler::Initialize() {
    _signalBus.Subscribe<CoinManager::CoinsSaveSignal>(this, &SaveChangeHandler::SaveChange);
    _signalBus.Subscribe<StarManager::StarsUpdatedSignal>(this, &SaveChangeHandler::SaveChange);
    _signalBus.Subscribe<EnergyManager::EnergyCountChangedSignal>(this, &SaveChangeHandler::SaveChange);
    _signalBus.Subscribe<BoosterManager::BoosterCountChangedSignal>(this, &SaveChangeHandler::SaveChange);
    _signalBus.Subscribe<BonusManager::BonusCountChangedSignal>(this, &SaveChangeHandler::SaveChange);
}

void SaveChangeHandler::SaveChange() {
    // Not forced, so with `PrefsSaveManager` several changes in one frame set the same flag and
    // cost one write.
    _saveManager.Save(false);
}

}  // namespace Game::Managers::SaveManager
