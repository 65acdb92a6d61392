/*
 * Packs entries of the preferences store into one object graph and unpacks them again, using the
 * stored form registered here for both directions. `AddValue` collects the pairs, `AsBytes` writes
 * them, and `FromBytes` separates a readable graph of another class from bytes that cannot be
 * decoded.
 */
#include "game/persistence/save/SerializablePrefs.h"

#include "game/shared/LogSystem.h"
#include "game/shared/serialization/GraphReader.h"
#include "game/shared/serialization/GraphWriter.h"
#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::SaveManager::SerializablePrefs;

BRENNVALE_STORED(SerializablePrefs, "Game.Managers.SaveManager.PrefsManager.SerializablePrefs",
                 Member{"Keys", &SerializablePrefs::Keys}, Member{"Values", &SerializablePrefs::Values});

}  // namespace Game::Serialization

namespace Game::Managers::SaveManager {

using namespace Serialization;

void SerializablePrefs::AddValue(std::string key, std::string value) {
    // Filling both lists in one call keeps them equally long, on which the pairing by position
    // depends.
    Keys.push_back(std::move(key));
    Values.push_back(std::move(value));
}

std::string SerializablePrefs::AsBytes() const {
    GraphBuilder graph;
    // The graph needs a reference as its root; `std::get` throws if the codec answers with another
    // kind of value.
    auto root = std::get<Reference>(Codec<SerializablePrefs>::Write(graph, *this));
    return WriteGraph(graph.Finish(root));
}

std::optional<SerializablePrefs> SerializablePrefs::FromBytes(std::string_view bytes) {
    try {
        auto stored = ReadGraph(bytes);
        GraphView graph(stored);
        // Checked before reading, so that a well-formed graph of another class gives no result and
        // not an error.
        if (Codec<SerializablePrefs>::Matches(graph, stored.root)) {
            return Codec<SerializablePrefs>::Read(graph, stored.root);
        }
        Systems::LogSystem::Trace("[GPGS] The copy of the save holds something else.");
        return std::nullopt;
    } catch (const FormatError& error) {
        Systems::LogSystem::Trace(std::string("[GPGS] The copy of the save cannot be decoded: ") +
                                  error.what());
        return SerializablePrefs();
    }
}

}  // namespace Game::Managers::SaveManager
