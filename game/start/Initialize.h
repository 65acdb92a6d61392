#pragma once

#include <memory>

#include "engine/Forward.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/start/LoadingScreen.h"

namespace Services {
class ICloudSavedGames;
}

namespace Game::Systems {

class CloudRestore;
class FilePrefetcher;

// The start of the application: begins to fetch what the game wants to know early, brings the player's save
// from the cloud where that is possible, and then loads the scene with the game's services.
class Initialize final : public LoadingScreen {
public:
    Initialize();
    ~Initialize() override;
    void Construct(FilePrefetcher& prefetcher, Services::ICloudSavedGames& cloud, Engine::HttpClient& http,
                   Engine::ReachabilityMonitor& reachability, Engine::Preferences& preferences,
                   const Engine::Clock& clock, const Managers::PackManager::UrlSettings& urls,
                   const Managers::VersionManager::GameVersion& version);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;
    void Update() override;

private:
    Engine::Routine Run();

    FilePrefetcher* _prefetcher = nullptr;
    Services::ICloudSavedGames* _cloud = nullptr;
    const Engine::Clock* _clock = nullptr;
    std::unique_ptr<CloudRestore> _restore;

    std::string _testsAddress;
    // As the save manager is told.
    std::string _preferenceName;
    // Shown while the save is being read.
    Engine::Link<Engine::Object> _cloudLoadingIndicator;
};

}  // namespace Game::Systems
