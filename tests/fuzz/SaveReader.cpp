#include <cstddef>
#include <cstdint>
#include <cstdlib>

#include "game/persistence/save/PrefsSaveStorage.h"
#include "game/persistence/save/SerializablePrefs.h"
#include "game/shared/serialization/ObjectGraph.h"

using namespace Game::Managers::SaveManager;

// The save and its copy from the cloud. What could be read has to survive being written and read again.
extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    std::string_view bytes(reinterpret_cast<const char*>(data), size);
    SerializablePrefs::FromBytes(bytes);
    PrefsSaveStorage save;
    try {
        save.FromBytes(bytes);
    } catch (const Game::Serialization::FormatError&) {
        return 0;
    }
    PrefsSaveStorage again;
    if (!again.FromBytes(save.ToBytes()).empty()) std::abort();
    if (again.ToBytes() != save.ToBytes()) std::abort();
    return 0;
}
