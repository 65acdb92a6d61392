#include <benchmark/benchmark.h>

#include <string>

#include "engine/container/Container.h"
#include "engine/time/Clock.h"
#include "game/workers/paths/PathGraph.h"
#include "tests/drive/TestPathUtils.h"

// The largest level: a field of 20 x 20 points, with 150 map objects beside the paths.
namespace Game::Level {

constexpr int width = 20;
constexpr int objectCount = 150;

std::vector<WayPoint*> MakeField(Engine::World& world) {
    std::vector<TestPathUtils::Point> points;
    std::vector<TestPathUtils::Link> links;
    for (int i = 0; i < width * width; ++i) {
        const int x = i % width, y = i / width;
        points.push_back({std::to_string(i), {x, y}});
        if (x > 0) links.emplace_back(std::to_string(i), std::to_string(i - 1));
        if (y > 0) links.emplace_back(std::to_string(i), std::to_string(i - width));
    }
    return TestPathUtils::CreateWayPoints(world, points, links);
}

struct Field {
    Field() {
        signals.Declare<PathChangedSignal>();
        graph = std::make_unique<PathGraph>(MakeField(world), signals, clock);
        for (int i = 0; i < objectCount; ++i) {
            // Every other row and column stays free; on some points stand two.
            const int index = i % 10 * 2 + i / 10 % 10 * 2 * width;
            auto& object = world.CreateObject("Object");
            graph->ToggleGameObjectAttachment(*graph->GetWayPoint(index), object, true);
            objects.push_back(&object);
        }
    }

    Engine::Container engine{"engine"};
    Engine::World world{engine};
    Engine::SignalBus& signals = engine.Signals();
    Engine::Clock clock{0};
    std::unique_ptr<PathGraph> graph;
    std::vector<Engine::Object*> objects;
};

// A rock appears on the way or goes, and all objects look whether they can still be reached from home.
void ChangePath(benchmark::State& state) {
    Field field;
    auto& home = *field.objects.front();
    auto& rock = field.world.CreateObject("Rock");
    bool isThere = false;
    int reached = 0;
    Engine::Lifetime life;
    field.signals.Subscribe<PathChangedSignal>(life, [&](auto&) {
        for (auto* object : field.objects) {
            reached += field.graph->IsPathOk(field.graph->GetWayPointIndex(*object),
                                             field.graph->GetWayPointIndex(home));
        }
    });
    for (auto _ : state) {
        isThere = !isThere;
        field.graph->ToggleGameObjectAttachment(*field.graph->GetWayPoint(width * 9 + 9), rock, isThere);
    }
    state.counters["reached"] = benchmark::Counter(reached, benchmark::Counter::kAvgIterations);
}
BENCHMARK(ChangePath)->Unit(benchmark::kMicrosecond);

// From one corner to the other.
void SearchPath(benchmark::State& state) {
    Field field;
    for (auto _ : state) benchmark::DoNotOptimize(field.graph->SearchPath(0, width * width - 1));
}
BENCHMARK(SearchPath)->Unit(benchmark::kMicrosecond);

}  // namespace Game::Level
