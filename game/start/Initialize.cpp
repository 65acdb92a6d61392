/*
 * Runs the first loading screen: it starts fetching ab.json, lets the cloud restore run to its
 * end, gives the fetch what is left of its time and loads the next scene. Construct has to come
 * before Start and Update, which use the pointers it sets. Run only begins the restore; Update
 * moves its timer on.
 */
#include "game/start/Initialize.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/save/PrefsSaveManager.h"
#include "game/shared/FilePrefetcher.h"
#include "game/shared/GameVersion.h"
#include "game/start/CloudRestore.h"
#include "services/cloud/ICloudSavedGames.h"

namespace Game::Systems {
namespace {

constexpr double longestPrefetch = 2;

}  // namespace

BRENNVALE_COMPONENT(Initialize, LoadingScreen);

// Starts from the save manager's own default, so both use the same preferences entry unless the
// fields say otherwise.
Initialize::Initialize()
    : _preferenceName(Managers::SaveManager::PrefsSaveManager::Settings().PreferenceName) {}

// Defined here because the header only declares CloudRestore, and unique_ptr needs the whole type
// to delete it.
Initialize::~Initialize() = default;

void Initialize::Construct(FilePrefetcher& prefetcher, Services::ICloudSavedGames& cloud,
                           Engine::HttpClient& http, Engine::ReachabilityMonitor& reachability,
                           Engine::Preferences& preferences, const Engine::Clock& clock,
                           const Managers::PackManager::UrlSettings& urls,
                           const Managers::VersionManager::GameVersion& version) {
    _prefetcher = &prefetcher;
    _cloud = &cloud;
    _clock = &clock;
    _testsAddress = urls.UrlPackServer + version.Version + "/ab.json";
    // Copies the preference name, so a value from the fields counts only if they are read before
    // this.
    _restore = std::make_unique<CloudRestore>(CloudRestoreSettings{urls.UrlPackServer, _preferenceName},
                                              cloud, http, reachability, preferences);
}

void Initialize::Fields(Engine::FieldVisitor& visit) {
    LoadingScreen::Fields(visit);
    visit("PreferenceName", _preferenceName)("CloudLoadingIndicator", _cloudLoadingIndicator);
}

void Initialize::Start() {
    StartRoutine(Run());
}

void Initialize::Update() {
    _restore->Update(_clock->DeltaTime());
    if (_cloudLoadingIndicator) _cloudLoadingIndicator->SetActive(_restore->IsReading());
}

Engine::Routine Initialize::Run() {
    const auto tests = _prefetcher->PreFetch({{_testsAddress, "ab.json"}});
    // Counted from the start of the fetch, so the restore uses up the same time: after a restore
    // of 0.5 at most 1.5 remain, after one of 3 nothing is waited for.
    const double latestStart = _clock->RealTime() + longestPrefetch;
    if (_cloud->IsAvailable()) {
        _restore->Start();
        co_await Engine::Until([&] { return _restore->HasEnded(); });
    }
    // A new player's tests are chosen as soon as the next scene is there, and for good.
    co_await Engine::Until([&] { return !tests.IsPending() || _clock->RealTime() >= latestStart; });
    co_await LoadScene();
}

}  // namespace Game::Systems
