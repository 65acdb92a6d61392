/*
 * Starts the attribution service with its settings and the listener for its answers. All of this
 * happens in the constructor, so creating the object is enough and no further call is needed.
 */
#include "game/analytics/messaging/AppsFlyerInitializer.h"

#include "game/analytics/messaging/AppsFlyerTrackerCallbacks.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems::AnalyticsSystem {

AppsFlyerInitializer::AppsFlyerInitializer(const Services::AttributionSettings& settings,
                                           Services::IAttribution& attribution,
                                           AppsFlyerTrackerCallbacks& trackerCallbacks) {
    attribution.Start(settings, trackerCallbacks);
    LogSystem::Trace("Initialize appsflyer sdk.");
}

}  // namespace Game::Systems::AnalyticsSystem
