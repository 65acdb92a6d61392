/*
 * Plays the game through a driven session and measures what a frame of a crowded level costs the
 * processor. The constructor of FullLevel taps its way from the menu into the level, awaiting the
 * game's state between taps, and only then adds objects and workers, since these go into the
 * running level. In each iteration the benchmark then keeps workers and icons moving and steps and
 * draws one frame.
 */
#include <benchmark/benchmark.h>

#include <algorithm>
#include <array>
#include <cstdlib>
#include <stdexcept>

#include "engine/assets/Assets.h"
#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Effects.h"
#include "game/level/IWorkerManager.h"
#include "tests/drive/Session.h"
#include "tests/support/TemporaryFolder.h"

// The real game in a level fuller than any: 60 map objects, 8 workers who walk about and 40 icons in the air.
// A frame has to stay below 2 ms on all threads together, without what the graphics processor does.
namespace Game::Level {

constexpr std::size_t objectCount = 60;
constexpr std::size_t workerCount = 8;
// Signed, like the result of count_if with which it is compared.
constexpr std::ptrdiff_t iconCount = 40;
// Longer than a worker needs.
constexpr int framesAcross = 300;
constexpr std::array templates{"templates/BerryBush", "templates/WoodTree", "templates/Boulder",
                               "templates/Farm", "templates/Beehive"};

class FullLevel final {
public:
    FullLevel() : _session(Options()) {
        Await(Managers::GameManager::GameState::Menu);
        _session.Step(300);
        _session.Tap("PlayButton");
        _session.Step(20);
        _session.Tap("Play");
        Await(Managers::GameManager::GameState::PreGameplay);
        _session.Step(300);
        _session.Tap(Engine::Vec2(270, 600));
        Await(Managers::GameManager::GameState::Gameplay);
        AddObjects();
        AddWorkers();
        // All pictures arrive before it counts.
        for (int i = 0; i < 60; ++i) Frame();
    }

    void Frame() {
        _session.Step(1);
        _session.GetApplication().Draw();
    }
    // Each worker is sent to the other side at its own height: from x = -4 to 4, and from 4 back
    // to -4. One at exactly 0 goes to the right.
    void SendWorkersAcross() {
        for (auto* worker : InLevel<IWorkerManager>().GetAllWorkers()) {
            const Engine::Vec3 place = worker->GetObject().GetTransform().Position();
            worker->GoToSpawnPoint({place.x > 0 ? -4 : 4, place.y, 0});
        }
    }
    // Drops at most one handful per call, so the number climbs over several frames and may end
    // above 40.
    void KeepIconsFlying() {
        if (CountIcons() >= iconCount) return;
        const ResourceStacks handful{{10, Entities::EResourceType::Food}};
        InLevel<IFXDropResourcesManager>().DropResources({0, 0, 0}, handful, false);
    }
    // Inactive children do not count as icons in the air.
    std::ptrdiff_t CountIcons() const {
        return std::ranges::count_if(_session.Find("FXDroppableResources")->Children(),
                                     [](auto& child) { return child->IsActive(); });
    }
    std::size_t CountObjects() const { return _session.Find("Objects")->Children().size(); }
    std::size_t CountWorkers() { return InLevel<IWorkerManager>().GetAllWorkers().size(); }

private:
    // Runs while _session is being initialized, so it may read only members declared before that
    // one, here _data.
    Drive::SessionOptions Options() const {
        Drive::SessionOptions options;
        options.launch.content = GAME_CONTENT;
        options.launch.data = _data.Path();
        return options;
    }
    // Steps the game until the state is reached and throws when the limit passes first, so a level
    // that never began is not measured. A manager that cannot be resolved yet counts as not there
    // and the waiting goes on.
    void Await(Managers::GameManager::GameState state) {
        const bool came = _session.StepUntil(
            [&] {
                auto& root = _session.GetApplication().Services().Resolve<Engine::World>().RootContainer();
                auto* manager = root.TryResolve<Managers::GameManager::GameManager>();
                return manager && manager->GetCurrentState() == state;
            },
            60);
        if (!came) throw std::runtime_error("The level does not begin.");
    }
    // Resolves from the container of the level's own context, so "GameSceneContext" has to exist
    // when this is called.
    template <class T>
    T& InLevel() {
        return _session.Find("GameSceneContext")->Find<Engine::Context>()->GetContainer().Resolve<T>();
    }
    void AddObjects() {
        auto& objects = *_session.Find("Objects");
        auto& assets = _session.GetApplication().Services().Resolve<Engine::Assets>();
        // Fills up what the level brings along to 60. Template and place follow from the running
        // number: 13 gives the fourth template, at x = -4.5 + 5 * 1.3 = 2 and y = -7 + 1.8 = -5.2.
        // Cells with numbers below the count at the start get nothing from here.
        for (std::size_t i = objects.Children().size(); i < objectCount; ++i) {
            const auto source = assets.Find<Engine::ObjectTemplate>(templates[i % templates.size()]);
            const Engine::Vec3 position(-4.5f + static_cast<float>(i % 8) * 1.3f,
                                        -7.f + static_cast<float>(i / 8) * 1.8f, 0);
            objects.GetWorld().Instantiate(*source, {.parent = &objects, .position = position});
        }
    }
    void AddWorkers() {
        auto& workers = InLevel<IWorkerManager>();
        // Ends only because each registered worker raises the count, which is also the next one's
        // index. Index 0 starts at y = -4 and index 7 at y = 3, all of them on the left.
        while (CountWorkers() < workerCount) {
            const auto index = static_cast<int>(CountWorkers());
            auto* worker = workers.CreateWorker(EWorkerType::Worker, index);
            workers.RegisterWorker(*worker);
            worker->GetObject().GetTransform().SetPosition({-4, static_cast<float>(index) - 4, 0});
        }
    }

    TestSupport::TemporaryFolder _data;
    Drive::Session _session;
};

void PlayFullLevel(benchmark::State& state) {
    // Where the processor has to stand in for a graphics card, the driver takes every call and draws nothing.
    // It asks once a program, so this benchmark has one of its own.
    setenv("GALLIUM_NOOP", "true", 1);
    FullLevel level;
    int frame = 0;
    std::ptrdiff_t icons = 0;
    for (auto _ : state) {
        // True in frames 0, 300, 600 and 900 of the 1200, so the workers set out four times.
        if (frame++ % framesAcross == 0) level.SendWorkersAcross();
        level.KeepIconsFlying();
        level.Frame();
        // Summed over the frames; the counter divides by the iterations and shows the average in
        // the air.
        icons += level.CountIcons();
    }
    state.counters["objects"] = static_cast<double>(level.CountObjects());
    state.counters["workers"] = static_cast<double>(level.CountWorkers());
    state.counters["icons"] =
        benchmark::Counter(static_cast<double>(icons), benchmark::Counter::kAvgIterations);
}
// Processor time of the whole process takes in the other threads too. The fixed 1200 iterations
// make four full crossings of 300 frames, so each run measures the same mixture.
BENCHMARK(PlayFullLevel)->Unit(benchmark::kMillisecond)->MeasureProcessCPUTime()->Iterations(1200);

}  // namespace Game::Level
