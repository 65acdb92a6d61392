#pragma once

#include <optional>
#include <string>

#include "engine/Forward.h"
#include "engine/async/Promise.h"
#include "engine/async/PromiseTimer.h"
#include "engine/base/Lifetime.h"

namespace Services {
class ICloudSavedGames;
}

namespace Game::Systems {

struct CloudRestoreSettings {
    // Where a look shows whether the game is online.
    std::string ConnectionUrl;
    // The entry of the preferences store that a device with a save has.
    std::string PreferenceName;
};

// Signs the player in and brings the save from the cloud to a device that has none, only one that cannot be
// read, or only one without progress, as a first start without network leaves it. Ends in bounded time,
// whatever the services do; what goes wrong is logged and changes nothing. It works before the game's own
// services exist.
class CloudRestore final {
public:
    CloudRestore(CloudRestoreSettings settings, Services::ICloudSavedGames& cloud, Engine::HttpClient& http,
                 Engine::ReachabilityMonitor& reachability, Engine::Preferences& preferences);

    void Start();
    // Once a frame.
    void Update(double deltaTime) {
        if (!_hasEnded) _timer.Update(deltaTime);
    }

    // The player has been signed in, and the save is on its way.
    bool IsReading() const { return _isReading && !_hasEnded; }
    bool HasEnded() const { return _hasEnded; }

private:
    // Of the save on this device; nothing if there is none that can be read.
    std::optional<int> OwnProgress() const;
    Engine::Promise<> CheckConnection();
    Engine::Promise<bool> SignIn();
    Engine::Promise<std::string> ReadSave();
    Engine::Promise<std::string> ReadMissingSave(bool isSignedIn);
    void Restore(const std::string& bytes);

    CloudRestoreSettings _settings;
    Services::ICloudSavedGames& _cloud;
    Engine::HttpClient& _http;
    Engine::ReachabilityMonitor& _reachability;
    Engine::Preferences& _preferences;
    Engine::PromiseTimer _timer;
    bool _isReading = false;
    bool _hasEnded = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems
