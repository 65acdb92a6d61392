#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Game::Managers::SaveManager {

// Entries of the preferences store as the copy of the save in the cloud holds them. The values belong to the
// keys at the same position.
struct SerializablePrefs {
    std::vector<std::string> Keys;
    std::vector<std::string> Values;

    void AddValue(std::string key, std::string value);
    std::string AsBytes() const;
    // Empty for bytes that are damaged, nothing for those that hold something else. The log says why.
    static std::optional<SerializablePrefs> FromBytes(std::string_view bytes);
};

}  // namespace Game::Managers::SaveManager
