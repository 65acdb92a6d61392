/*
 * Measures how long a bundled scene takes to load, to unload and to step by one frame. LevelScene
 * describes the scene as JSON; Level packs it together with a manifest into an archive, opens that
 * in an application with silent audio and offers what the three benchmarks time. Loading and
 * unloading have to alternate, because Unload looks the scene up by name and uses the result at
 * once.
 */
#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>
#include <string>
#include <utility>

#include "engine/app/Application.h"
#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/Assets.h"
#include "engine/assets/BundleManifest.h"
#include "engine/assets/SceneLoader.h"
#include "engine/scene/Context.h"
#include "engine/scene/World.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/TemporaryFolder.h"

// A scene as a level has it: 300 objects, each with a container of its own that holds a dozen services, a
// picture, an area for touches and the views of its states.
namespace Engine::LevelBenchmark {

constexpr int objectCount = 300;
constexpr int serviceCount = 12;
constexpr int stateCount = 3;

// This benchmark fires neither signal: what they cost is the subscribing while a level loads, not
// calls in a frame.
struct LevelTick {};
struct StateChanged {};

// Has to come before the services that ask for it.
class MapObject final : public Component {
public:
    void Construct(SignalBus& signals) { signals.Subscribe<LevelTick>(this, &MapObject::OnTick); }
    void Update() override { ++_frames; }

private:
    void OnTick() { ++_ticks; }
    int _frames = 0;
    int _ticks = 0;
};
BRENNVALE_COMPONENT(MapObject, Component);

// Each service asks for the one numbered below it, so resolving the last leads through the whole
// chain down to Service<0>.
template <int number>
class Service final : public IInitializable, public IDisposable {
public:
    Service(MapObject& owner, SignalBus& signals, Service<number - 1>* before)
        : _owner(owner), _signals(signals), _before(before) {}
    void Initialize() override { _signals.Subscribe<StateChanged>(this, &Service::OnStateChanged); }
    void Dispose() override {}

private:
    void OnStateChanged() { ++_changes; }
    MapObject& _owner;
    SignalBus& _signals;
    Service<number - 1>* _before;
    int _changes = 0;
};

// Ends the chain, since it asks for nothing. The specialization has to stand before the first use
// that instantiates Service<0>. It alone ticks, so of an object's 12 services one has work in each
// frame.
template <>
class Service<0> final : public ITickable {
public:
    void Tick() override { ++_ticks; }

private:
    int _ticks = 0;
};

class ObjectInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override {
        container.Signals().Declare<StateChanged>();
        // The component stands on the object already, so the container is handed that one. The
        // lookup is dereferenced unchecked: an object with this installer needs a MapObject beside
        // it.
        container.Bind<MapObject>().FromExisting(
            [this](Container&) -> MapObject& { return *GetObject().Find<MapObject>(); });
        BindServices(container, std::make_integer_sequence<int, serviceCount>());
    }

private:
    // Unfolds into one binding per number, from Service<0> to Service<11> in this order.
    template <int... numbers>
    static void BindServices(Container& container, std::integer_sequence<int, numbers...>) {
        (container.Bind<Service<numbers>>(), ...);
    }
};
BRENNVALE_COMPONENT(ObjectInstaller, Installer);

class LevelInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override { container.Signals().Declare<LevelTick>(); }
};
BRENNVALE_COMPONENT(LevelInstaller, Installer);

using Json = nlohmann::ordered_json;

Json LevelScene() {
    Json level{{"name", "Level"},
               {"components", {{{"type", "Context"}, {"scope", "Scene"}}, {{"type", "LevelInstaller"}}}}};
    // Rows of 20: object 45 stands at (5, 2), and 300 objects fill 15 rows.
    for (int i = 0; i < objectCount; ++i) {
        Json object{{"name", "Object" + std::to_string(i)},
                    {"position", {i % 20, i / 20, 0}},
                    {"components",
                     {{{"type", "Context"}},
                      {{"type", "ObjectInstaller"}},
                      {{"type", "MapObject"}},
                      {{"type", "BoxCollider"}, {"size", {1, 1}}}}}};
        // Only the first of the three states is active, so 300 of the 900 pictures are. The first
        // push_back turns the missing "children" into an array.
        for (int state = 0; state < stateCount; ++state) {
            object["children"].push_back({{"name", "State" + std::to_string(state)},
                                          {"active", state == 0},
                                          {"components", {{{"type", "SpriteRenderer"}, {"layer", 1}}}}});
        }
        level["children"].push_back(std::move(object));
    }
    return level;
}

class Level final {
public:
    Level()
        : _application({.window = {"benchmark", 540, 960, true},
                        .folders = {_folder / "", _folder / "", _folder / ""},
                        .audio = AudioOutputKind::Silent}) {
        // The manifest ties the scene's path to the entry "level.json", so the entry added next
        // has to bear just that name.
        ArchiveWriter archive;
        archive.Add(
            BundleManifest::entryName,
            R"({"format": 1, "scenes": [{"path": "level.scene", "file": "level.json", "needs": []}]})");
        archive.Add("level.json", LevelScene().dump());
        Files::Write(_folder / "level", archive.Finish());
        _application.Services().Resolve<Assets>().OpenNow(_folder / "level");
    }

    void Load() { _application.Services().Resolve<SceneLoader>().LoadNow("level"); }
    void Unload() {
        auto& world = _application.Services().Resolve<World>();
        world.DestroyScene(*world.FindScene("level"));
    }
    void Step() { _application.Step(1.0 / 60, _events); }

private:
    // Declared before the application, whose options read its path; it is therefore also destroyed
    // after it.
    TestSupport::TemporaryFolder _folder;
    Application _application;
    PlatformEvents _events;
};

void LoadLevel(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        level.Load();
        // The level has to go before the next round can load it again, but that is not part of the
        // time.
        state.PauseTiming();
        level.Unload();
        state.ResumeTiming();
    }
}
BENCHMARK(LoadLevel)->Unit(benchmark::kMillisecond);

void UnloadLevel(benchmark::State& state) {
    Level level;
    for (auto _ : state) {
        state.PauseTiming();
        level.Load();
        state.ResumeTiming();
        level.Unload();
    }
}
BENCHMARK(UnloadLevel)->Unit(benchmark::kMillisecond);

void StepLevel(benchmark::State& state) {
    Level level;
    level.Load();
    // Three frames pass uncounted, so work done only in the first ones enters neither the time nor
    // the allocations.
    for (int i = 0; i < 3; ++i) level.Step();
    const std::size_t before = CountAllocations();
    for (auto _ : state) level.Step();
    // A total over all iterations, not a number per frame: two allocations a frame show as 2000
    // after 1000 iterations.
    state.counters["allocations"] = static_cast<double>(CountAllocations() - before);
}
BENCHMARK(StepLevel)->Unit(benchmark::kMillisecond);

}  // namespace Engine::LevelBenchmark
