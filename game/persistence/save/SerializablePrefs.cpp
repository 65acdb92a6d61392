#include "game/persistence/save/SerializablePrefs.h"

#include "game/persistence/serialization/GraphReader.h"
#include "game/persistence/serialization/GraphWriter.h"
#include "game/persistence/serialization/RecordCodec.h"
#include "game/shared/LogSystem.h"

namespace Game::Serialization {

template <>
struct Schema<Managers::SaveManager::SerializablePrefs> : Class {
    using T = Managers::SaveManager::SerializablePrefs;
    static constexpr std::string_view name = "Game.Managers.SaveManager.PrefsManager.SerializablePrefs";
    static constexpr std::tuple members{Member{"Keys", &T::Keys}, Member{"Values", &T::Values}};
};

}  // namespace Game::Serialization

namespace Game::Managers::SaveManager {

using namespace Serialization;

void SerializablePrefs::AddValue(std::string key, std::string value) {
    Keys.push_back(std::move(key));
    Values.push_back(std::move(value));
}

std::string SerializablePrefs::AsBytes() const {
    GraphBuilder graph;
    auto root = std::get<Reference>(Codec<SerializablePrefs>::Write(graph, *this));
    return WriteGraph(graph.Finish(root));
}

std::optional<SerializablePrefs> SerializablePrefs::FromBytes(std::string_view bytes) {
    try {
        auto stored = ReadGraph(bytes);
        GraphView graph(stored);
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
