/*
 * Runs a single routine that waits for the network, downloads a version text and compares it with
 * the game's own version. If the own version is lower, it sets a flag and fires a signal that
 * carries the demanded version. A file that is not there ends the routine, while other failures
 * lead to a pause and a new round.
 */
#include "game/core/network/UpdateManager.h"

#include "engine/net/Http.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/AsyncWebRequest.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"
#include "game/shared/StringExtensions.h"

namespace Game::Managers::UpdateManager {

namespace {

// Real seconds, as it goes to RealSeconds.
constexpr double retryPause = 10;

}  // namespace

UpdateManager::UpdateManager(const PackManager::UrlSettings& urls, const VersionManager::GameVersion& version,
                             NetworkManager::INetworkManager& networkManager, Engine::HttpClient& http,
                             Engine::RoutineRunner& routines, Engine::SignalBus& signalBus,
                             Systems::LogSystem& logSystem)
    : _url(urls.UrlPackServer),
      _version(version.Version),
      _networkManager(networkManager),
      _http(http),
      _routines(routines),
      _signalBus(signalBus),
      _logSystem(logSystem) {}

void UpdateManager::Initialize() {
    // The routine works on members, so it is tied to _lifetime, which is declared last and
    // therefore destroyed before the others.
    _routines.Start(CheckVersion(), _lifetime.GetToken());
}

int UpdateManager::CompareVersion(std::string_view first, std::string_view second) {
    constexpr std::size_t comparedParts = 3;
    const auto firstParts = StringExtensions::Split(first, '.');
    const auto secondParts = StringExtensions::Split(second, '.');
    if (firstParts.size() < comparedParts || secondParts.size() < comparedParts) return 0;
    // The first part that differs decides: "1.10.0" against "1.9.5" gives 1, because 10 is above 9
    // as a number, though not as text.
    for (std::size_t i = 0; i < comparedParts; ++i) {
        const auto a = StringExtensions::ParseInt(firstParts[i]);
        const auto b = StringExtensions::ParseInt(secondParts[i]);
        if (a && b && *a != *b) return *a < *b ? -1 : 1;
    }
    return 0;
}

Engine::Routine UpdateManager::CheckVersion() {
    for (;;) {
        co_await Engine::Until([&] { return _networkManager.IsNetworkAviability(); });
        const auto file =
            Systems::AsyncWebRequest::Download(_http, _url + "global/min_version.txt", _lifetime.GetToken());
        co_await Engine::Until([&] { return !file.IsPending(); });
        if (file.IsResolved()) {
            // An answer with fewer than three parts compares as 0, so it demands no update and
            // still ends the routine.
            _needUpdate = CompareVersion(_version, file.GetValue()) < 0;
            if (_needUpdate) _signalBus.Fire(UpdateRequiredSignal{file.GetValue()});
            co_return;
        }
        // Trying again would not help here. Other failures fall through to the pause, and the loop
        // then waits for the network anew.
        if (file.GetRejection().text == Systems::AsyncWebRequest::notFound) {
            _logSystem.LogWarning("Minimum version info not found on server.");
            co_return;
        }
        co_await Engine::RealSeconds(retryPause);
    }
}

}  // namespace Game::Managers::UpdateManager
