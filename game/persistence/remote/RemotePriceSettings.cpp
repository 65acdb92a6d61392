/*
 * Reads and writes flat objects that map names to numbers, with the version as one more member
 * among them. Prices and factors share ReadEntries and WriteEntries and differ in the number type
 * and in the reader passed in.
 */
#include "game/persistence/remote/RemotePriceSettings.h"

#include "game/persistence/remote/JsonReading.h"

namespace Game::Managers::RemoteSettingsManager {
namespace {

using namespace RemoteDocuments;

// Beside the version every member is an entry.
template <class Number>
void ReadEntries(const Json& root, std::map<std::string, Number, std::less<>>& entries, std::string& version,
                 auto read) {
    if (!root.is_object()) throw DocumentError("Expected an object");
    for (const auto& [name, value] : root.items()) {
        // The version is text, so it must not reach the number reader.
        if (name != "_v") entries[name] = read(value);
    }
    version = ToText(Member(root, "_v"));
}

std::string WriteEntries(const auto& entries, const std::string& version) {
    // The version goes in first; an entry named _v would overwrite it, but ReadEntries never lets
    // one in.
    Json root{{"_v", version}};
    for (const auto& [name, value] : entries) root[name] = value;
    return root.dump();
}

}  // namespace

RemotePriceSettings RemotePriceSettings::FromJson(const Json& root) {
    RemotePriceSettings settings;
    ReadEntries(root, settings.Prices, settings.Version,
                [](const Json& price) { return ToIntFrom(1, price); });
    return settings;
}

std::string RemotePriceSettings::ToJson() const {
    return WriteEntries(Prices, Version);
}

RemoteCurrencySettings RemoteCurrencySettings::FromJson(const Json& root) {
    RemoteCurrencySettings settings;
    ReadEntries(root, settings.Currencies, settings.Version, &ToFloat);
    return settings;
}

std::string RemoteCurrencySettings::ToJson() const {
    return WriteEntries(Currencies, Version);
}

}  // namespace Game::Managers::RemoteSettingsManager
