/*
 * Finds the highest level in a copy of the save by decoding its entries one by one: Base64 text to
 * bytes, bytes to a PrefsSaveStorage, then its current level.
 */
#include "game/persistence/cloud/SaveProgress.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/data/Encoding.h"
#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "game/shared/LogSystem.h"
#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Managers::SaveManager {
namespace {

int LevelOf(const std::string& entry) {
    const auto bytes = Engine::FromBase64(entry);
    if (!bytes) throw Serialization::FormatError("no Base64 text");
    PrefsSaveStorage storage;
    storage.FromBytes(*bytes);
    return storage.GetCurrentLevel();
}

}  // namespace

std::optional<int> ProgressOf(std::string_view copy) {
    const auto entries = SerializablePrefs::FromBytes(copy);
    if (!entries) return std::nullopt;
    std::optional<int> progress;
    for (std::size_t i = 0; i < std::min(entries->Keys.size(), entries->Values.size()); ++i) {
        // With entries at levels 3 and 7 and an empty one the result is 7; with empty ones alone
        // it stays nullopt.
        if (entries->Values[i].empty()) continue;
        try {
            progress = std::max(progress.value_or(0), LevelOf(entries->Values[i]));
        } catch (const Serialization::FormatError& error) {
            Systems::LogSystem::Trace(fmt::format("[GPGS] The entry {} of the save cannot be decoded: {}",
                                                  entries->Keys[i], error.what()));
            // One undecodable entry voids the whole result, since a maximum over the rest might be
            // too low.
            return std::nullopt;
        }
    }
    return progress;
}

}  // namespace Game::Managers::SaveManager
