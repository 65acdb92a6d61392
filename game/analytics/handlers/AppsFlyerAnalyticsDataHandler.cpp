/*
 * Copies the known values of the attribution service's answer into the active save, each under the
 * name that FindAttributionName gives it.
 */
#include "game/analytics/handlers/AppsFlyerAnalyticsDataHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/analytics/handlers/AttributionNames.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

AppsFlyerAnalyticsDataHandler::AppsFlyerAnalyticsDataHandler(Engine::SignalBus& signalBus,
                                                             Managers::SaveManager::ISaveManager& saveManager)
    : _saveManager(saveManager) {
    signalBus.Subscribe<AppsFlyerConversionDataReceived>(this,
                                                         &AppsFlyerAnalyticsDataHandler::OnConversionData);
}

// Keys without a known name are passed over. Of "media_source" and "is_first_launch" only the
// first is kept, as "af_media_source".
void AppsFlyerAnalyticsDataHandler::OnConversionData(const AppsFlyerConversionDataReceived& signal) {
    for (auto& [key, value] : signal.Properties) {
        // Saves under the returned name, not under the raw key, so both spellings of a key end in
        // the same place.
        if (const auto name = FindAttributionName(key))
            _saveManager.GetActiveStorage()->SetAppsFlyerData(*name, value);
    }
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
