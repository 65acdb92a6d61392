#pragma once

#include <string>
#include <string_view>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::UpdateManager {

// Asks the pack server, once it can be reached, for the oldest version that may still be played, and
// announces it when this build is older.
class UpdateManager final : public Engine::IInitializable {
public:
    UpdateManager(const PackManager::UrlSettings& urls, const VersionManager::GameVersion& version,
                  NetworkManager::INetworkManager& networkManager, Engine::HttpClient& http,
                  Engine::RoutineRunner& routines, Engine::SignalBus& signalBus,
                  Systems::LogSystem& logSystem);

    void Initialize() override;

    bool IsNeedToUpdate() const { return _needUpdate; }

    // -1, 0 or 1 by the first three parts, as numbers. A part that is none counts as equal, and so does a
    // version with fewer parts.
    static int CompareVersion(std::string_view first, std::string_view second);

private:
    Engine::Routine CheckVersion();

    std::string _url;
    std::string _version;
    NetworkManager::INetworkManager& _networkManager;
    Engine::HttpClient& _http;
    Engine::RoutineRunner& _routines;
    Engine::SignalBus& _signalBus;
    Systems::LogSystem& _logSystem;
    bool _needUpdate = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::UpdateManager
