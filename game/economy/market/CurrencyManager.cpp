/*
 * Converts an amount by the rate of its currency and then lets the remote settings decide the
 * value that is returned. The rates are copied once, in the constructor.
 */
#include "game/economy/market/CurrencyManager.h"

#include "engine/fields/FieldVisitor.h"
#include "game/persistence/remote/RemoteSettingsManager.h"

namespace Game::Managers::CurrencyManager {

void CurrencyPair::Fields(Engine::FieldVisitor& visit) {
    visit("Currency", Currency)("Rate", Rate);
    // GetValue divides by the rate.
    visit.Check(Rate > 0, "Rate", "has to be above 0");
}

void Settings::Fields(Engine::FieldVisitor& visit) {
    visit("CurrencyPairs", CurrencyPairs);
}

CurrencyManager::CurrencyManager(const Settings& settings,
                                 const RemoteSettingsManager::RemoteSettingsManager& remoteSettings)
    : _remoteSettings(remoteSettings) {
    // A currency listed twice keeps its last rate.
    for (auto& pair : settings.CurrencyPairs) _index[pair.Currency] = pair.Rate;
}

float CurrencyManager::GetValue(CurrencyType currency, float count) const {
    const auto rate = _index.find(currency);
    // At a rate of 4, 20 become 5; without a rate they stay 20.
    const float converted = rate == _index.end() ? count : count / rate->second;
    return _remoteSettings.GetCurrencyValue(currency, count, converted);
}

}  // namespace Game::Managers::CurrencyManager
