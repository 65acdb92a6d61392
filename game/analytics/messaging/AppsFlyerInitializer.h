/*
 * Offers a class without fields or methods whose creation alone starts the attribution service;
 * its arguments are used only during construction.
 */
#pragma once

#include "services/attribution/IAttribution.h"

namespace Game::Systems::AnalyticsSystem {

class AppsFlyerTrackerCallbacks;

// Starts the attribution service.
class AppsFlyerInitializer final {
public:
    AppsFlyerInitializer(const Services::AttributionSettings& settings, Services::IAttribution& attribution,
                         AppsFlyerTrackerCallbacks& trackerCallbacks);
};

}  // namespace Game::Systems::AnalyticsSystem
