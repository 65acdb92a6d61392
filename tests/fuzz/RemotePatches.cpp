/*
 * Feeds arbitrary text to the readers of the remote settings, turns what was read back into JSON
 * and reads that again. The level settings take the raw text, while the other five share one
 * parsed document. DocumentError counts as a proper refusal for those five; whatever else escapes
 * stops the run.
 */
#include <cstddef>
#include <cstdint>

#include "engine/base/Log.h"
#include "game/persistence/remote/JsonReading.h"
#include "game/persistence/remote/RemoteChestSettings.h"
#include "game/persistence/remote/RemoteLevelSettings.h"
#include "game/persistence/remote/RemotePriceSettings.h"
#include "game/persistence/remote/RemoteRateSettings.h"
#include "game/persistence/remote/RemoteStoreSettings.h"

using namespace Game::Managers::RemoteSettingsManager;
using namespace Game::RemoteDocuments;

namespace {

// What could be read has to survive the cached copy.
template <class T>
void Try(const Json& root) {
    try {
        auto patch = T::FromJson(root);
        T::FromJson(Parse(patch.ToJson()));
    } catch (const DocumentError&) {
    }
}

}  // namespace

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
    static const auto silence = Engine::Log::SetSink([](Engine::Log::Channel, std::string_view) {});
    std::string_view text(reinterpret_cast<const char*>(data), size);
    // This stands outside the try, so the level settings have to cope with broken text without
    // throwing, even DocumentError.
    RemoteLevelSettingsPack::FromJson(RemoteLevelSettingsPack::FromJson(text).ToJson());
    try {
        auto root = Parse(text);
        Try<RemoteStoreSettings>(root);
        Try<RemotePriceSettings>(root);
        Try<RemoteCurrencySettings>(root);
        Try<RemoteRateSettings>(root);
        Try<RemoteChestSettings>(root);
    } catch (const DocumentError&) {
    }
    return 0;
}
