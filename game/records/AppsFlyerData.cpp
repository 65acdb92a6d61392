#include "game/records/AppsFlyerData.h"

#include <algorithm>

namespace Game::Systems::AnalyticsSystem::Handlers {

void AppsFlyerData::SetValue(const std::string& key, const std::string& value) {
    // A damaged record may have fewer values than keys.
    Values.resize(Keys.size());
    auto index = static_cast<std::size_t>(std::find(Keys.begin(), Keys.end(), key) - Keys.begin());
    if (index == Keys.size()) {
        Keys.push_back(key);
        Values.emplace_back();
    }
    Values[index] = value;
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
