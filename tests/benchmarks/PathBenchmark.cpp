#include <benchmark/benchmark.h>

#include <nlohmann/json.hpp>
#include <string>

#include "engine/container/Container.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "game/level/WayPoint.h"
#include "game/workers/paths/PathGraph.h"

// The largest level: a field of 20 x 20 points, with 150 map objects beside the paths.
namespace Game::Level {

constexpr int width = 20;
constexpr int objectCount = 150;

std::string FieldOfWayPoints() {
    nlohmann::ordered_json field{{"name", "Paths"}};
    for (int i = 0; i < width * width; ++i) {
        const int x = i % width, y = i / width;
        auto neighbours = nlohmann::ordered_json::array();
        if (x > 0) neighbours.push_back(std::to_string(i - 1));
        if (x + 1 < width) neighbours.push_back(std::to_string(i + 1));
        if (y > 0) neighbours.push_back(std::to_string(i - width));
        if (y + 1 < width) neighbours.push_back(std::to_string(i + width));
        field["children"].push_back(
            {{"name", std::to_string(i)},
             {"position", {x, y, 0}},
             {"components", {{{"type", "WayPoint"}, {"ConnectedWayPoints", neighbours}}}}});
    }
    return field.dump();
}

struct Field {
    Field() {
        signals.Declare<PathChangedSignal>();
        auto& root = world.Instantiate(*Engine::ObjectTemplate::Parse(FieldOfWayPoints(), "field"));
        graph = std::make_unique<PathGraph>(root.FindAll<WayPoint>(true), signals, clock);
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
