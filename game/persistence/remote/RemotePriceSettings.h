#pragma once

#include <map>
#include <nlohmann/json_fwd.hpp>
#include <string>

namespace Game::Managers::RemoteSettingsManager {

// Prices in coins by product id, from the pack server.
struct RemotePriceSettings {
    std::map<std::string, int, std::less<>> Prices;
    std::string Version;

    // Throws DocumentError.
    static RemotePriceSettings FromJson(const nlohmann::ordered_json& root);
    std::string ToJson() const;
};

// Factors by name, from the pack server.
struct RemoteCurrencySettings {
    std::map<std::string, float, std::less<>> Currencies;
    std::string Version;

    // Throws DocumentError.
    static RemoteCurrencySettings FromJson(const nlohmann::ordered_json& root);
    std::string ToJson() const;
};

}  // namespace Game::Managers::RemoteSettingsManager
