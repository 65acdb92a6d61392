#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "game/records/PremiumProduct.h"

namespace Game::Managers::RemoteSettingsManager {

// A product list from the pack server, in place of the shop's own.
struct RemoteStoreSettings {
    std::vector<Systems::PremiumMarket::PremiumProduct> Products;
    std::string Version;

    // Throws DocumentError.
    static RemoteStoreSettings FromJson(const nlohmann::ordered_json& root);
    std::string ToJson() const;
};

}  // namespace Game::Managers::RemoteSettingsManager
