/*
 * Sets one attribution value by key in two parallel lists, and names both lists for the save.
 */
#include "game/records/AppsFlyerData.h"
#include "game/shared/serialization/StoredForm.h"

#include <algorithm>

namespace Game::Systems::AnalyticsSystem::Handlers {

// Overwrites the value of a known key or appends a new pair. Surplus values that have no key are
// cut off as well.
void AppsFlyerData::SetValue(const std::string& key, const std::string& value) {
    // A damaged record may have fewer values than keys.
    Values.resize(Keys.size());
    // Without a match this is the size of Keys, which is also the place the new pair gets: after
    // keys a and b, a new c goes to index 2.
    auto index = static_cast<std::size_t>(std::find(Keys.begin(), Keys.end(), key) - Keys.begin());
    if (index == Keys.size()) {
        Keys.push_back(key);
        Values.emplace_back();
    }
    Values[index] = value;
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers

namespace Game::Serialization {

using Systems::AnalyticsSystem::Handlers::AppsFlyerData;

BRENNVALE_STORED_VALUE(AppsFlyerData, "Game.Systems.AnalyticsSystem.Handlers.AppsFlyerData",
                       Member{"Keys", &AppsFlyerData::Keys}, Member{"Values", &AppsFlyerData::Values});
BRENNVALE_STORABLE(AppsFlyerData);

}  // namespace Game::Serialization
