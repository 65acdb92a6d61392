/*
 * Builds a container with the level pack services, real engine parts and a fake network and disk,
 * so that tests can load packs frame by frame. The constructor declares the signals, binds the
 * members and services and subscribes the counters, but leaves starting the container to the test.
 * After that nothing moves by itself: Frame advances the clock and each engine part in a fixed
 * order, and RunUntil and RunFrames repeat it. Tests read the outcome from the counters and from
 * Packs().
 */
#pragma once

#include <chrono>
#include <memory>
#include <thread>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/async/BackgroundWork.h"
#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/scene/World.h"
#include "game/persistence/packs/LevelPacksCollector.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/packs/loading/IFreeSpaceManager.h"
#include "game/persistence/packs/loading/LevelPackVerificator.h"
#include "game/persistence/packs/loading/PackLoaderOfflineService.h"
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"
#include "game/shared/LoadingSignals.h"
#include "game/shared/NetworkSignals.h"
#include "tests/game/persistence/FakeNetwork.h"
#include "tests/game/persistence/SavingRoot.h"

namespace TestSupport {

// The two answers are independent: clearing hasRoom doesn't change what the byte check says, and
// lowering freeBytes doesn't change hasRoom.
struct FakeDisk final : Game::Managers::FreeSpaceManager::IFreeSpaceManager {
    bool IsAviabilityFreeSpace() const override { return hasRoom; }
    // The comparison is strict, so a request for exactly freeBytes is refused. With the default of
    // 1073741824, the largest that fits is 1073741823.
    bool AviabilityNeedSpace(std::int64_t bytes) const override { return bytes < freeBytes; }
    bool hasRoom = true;
    std::int64_t freeBytes = 1 << 30;
};

// One run of the game with its level packs, two levels long each. `folder` has the shipped bundles in
// "content" and may outlive the run.
class PacksRoot final {
public:
    // The save lives in the same "data" folder that the packs are given, so a second run on the
    // same folder finds what the first one left there.
    PacksRoot(const std::filesystem::path& folder, const std::string& packServer)
        : folders{folder / "content", folder / "data", folder / "cache"}, save(folder / "data") {
        using namespace Game::Managers::PackManager;
        auto& container = save.container;
        container.Signals().Declare<Game::UI::LoadingLevelPrepareSignal>();
        container.Signals().Declare<Game::Managers::FreeSpaceManager::SpaceErrorSignal>();
        container.Signals().Declare<Game::Managers::NetworkManager::NetworkErrorSignal>();
        container.Signals().Declare<Signals::LoadedLevelPackSignal>();
        container.Signals().Declare<Signals::RemovedLevelPackSignal>();
        container.Signals().Declare<Signals::StartedLoadingLevelPackSignal>();
        container.Signals().Declare<Signals::StoppedLoadingLevelPackSignal>();
        container.Signals().Declare<Signals::FailedLoadingLevelPackSignal>();
        container.Signals().Declare<Signals::VerificationDataLoadedSignal>();
        container.Signals().Declare<Signals::LevelGroupChangedSignal>();
        UrlSettings urls;
        urls.UrlPackServer = packServer;
        container.BindValue(std::move(urls));
        container.BindInstance(folders);
        container.BindInstance(http);
        container.BindInstance(runner);
        container.BindInstance(assets);
        container.BindInstance(scenes);
        container.BindInstance(network).As<Game::Managers::NetworkManager::INetworkManager>();
        container.BindInstance(disk).As<Game::Managers::FreeSpaceManager::IFreeSpaceManager>();
        container.BindValue(PackLoaderOfflineService::Settings());
        // Both values are plain ints, so only their ids tell them apart when a service asks for
        // one.
        container.BindValue(4).WithId("CountPack");
        container.BindValue(2).WithId("LengthPack");
        container.Bind<PackLoaderOnlineService>();
        container.Bind<PackLoaderOfflineService>();
        container.Bind<LevelPacksCollector>().As<IPackCollector>();
        container.Bind<LevelPackVerificator>();
        // Subscribed before the test starts the container, so signals fired during the start are
        // counted too.
        Count<Signals::LoadedLevelPackSignal>(loaded);
        Count<Signals::StoppedLoadingLevelPackSignal>(stopped);
        Count<Signals::FailedLoadingLevelPackSignal>(failed);
        Count<Game::Managers::NetworkManager::NetworkErrorSignal>(networkErrors);
        Count<Game::Managers::FreeSpaceManager::SpaceErrorSignal>(spaceErrors);
    }
    // Members are destroyed in reverse order, so the runner and the counters would go before the
    // container inside save. Disposing the container here ends its services and subscriptions
    // while everything they use still exists.
    ~PacksRoot() {
        save.container.Dispose();
        runner.StopAll();
    }

    // The clock goes first so that the whole frame sees the new time. Network, background work,
    // scenes and operations are updated before Tick, so services can react to their results in the
    // same frame. Routines step between Tick and LateTick.
    void Frame(double seconds = 1.0 / 60) {
        save.clock.Advance(seconds);
        http.Update();
        background.Update();
        scenes.Update();
        operations.Update();
        save.container.Tick();
        runner.Step();
        save.container.LateTick();
    }
    // Frames until it holds; false if it does not for some seconds. The game's clock runs faster than ours.
    template <class Condition>
    bool RunUntil(const Condition& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            // Each round adds 0.05 seconds of game time and sleeps for at least a millisecond, so
            // the game runs up to 50 times faster than real time: the 10 seconds allow at most
            // about 500 game seconds.
            Frame(0.05);
            // Gives work on other threads and real transfers time to get on.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        // Asked once more, so a condition met by the very last frame still counts. It must
        // therefore bear being called again after it has held.
        return condition();
    }
    // Sixty frames make one game second. There is no sleep here, so use RunUntil to wait for
    // anything that takes real time.
    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) Frame();
    }

    auto& Packs() { return save.container.Resolve<Game::Managers::PackManager::LevelPacksCollector>(); }

    Engine::AppFolders folders;
    // The order of these members matters: assets, world, scenes and runner are each built from
    // members declared above them.
    Engine::BackgroundWork background;
    Engine::AsyncOperations operations;
    Engine::Assets assets{background, operations};
    Engine::Container engine{"engine"};
    Engine::World world{engine};
    Engine::SceneLoader scenes{world, assets, operations, engine.Signals()};
    Engine::HttpClient http;
    FakeNetwork network;
    FakeDisk disk;
    SavingRoot save;
    Engine::RoutineRunner runner{save.clock};
    int loaded = 0;
    int stopped = 0;
    int failed = 0;
    int networkErrors = 0;
    int spaceErrors = 0;

private:
    template <class Signal>
    void Count(int& count) {
        // The handler keeps a reference to the counter, so the subscription is tied to the
        // container's lifetime, which the destructor ends before the counters are gone.
        save.container.Signals().Subscribe<Signal>(save.container.GetLifetime(),
                                                   [&count](const Signal&) { ++count; });
    }
};

}  // namespace TestSupport
