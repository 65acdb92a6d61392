#pragma once

#include "engine/Forward.h"
#include "game/persistence/Forward.h"
#include "game/shared/AnalyticsSignals.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

// Keeps where the player came from, so that later runs know it without asking.
class AppsFlyerAnalyticsDataHandler final {
public:
    AppsFlyerAnalyticsDataHandler(Engine::SignalBus& signalBus,
                                  Managers::SaveManager::ISaveManager& saveManager);

private:
    void OnConversionData(const AppsFlyerConversionDataReceived& signal);

    Managers::SaveManager::ISaveManager& _saveManager;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
