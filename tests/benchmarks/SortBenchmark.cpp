#include <benchmark/benchmark.h>

#include <random>
#include <vector>

#include "engine/platform/Window.h"
#include "engine/render/RenderPipeline.h"
#include "engine/render/SpriteBatcher.h"

// What it takes to put the things of a level in order for drawing, by how many of them have moved since the
// last frame; and when a level has just begun.
namespace Engine {
namespace {

constexpr int drawableCount = 1000;

struct Thing final : Drawable {
    SortKey GetSortKey() const override { return {0, depth, 0}; }
    Rect GetWorldBounds() const override { return {}; }
    void Draw(SpriteBatcher&) override {}
    float depth = 0;
};

class Landscape final {
public:
    Landscape() {
        for (Thing& thing : _things) thing.depth = _depth(_random);
    }
    // As far as somebody walks in a frame.
    void Walk(int count) {
        for (int i = 0; i < count; ++i) _things[i * drawableCount / count].depth += _step(_random);
    }
    void Enter() {
        for (Thing& thing : _things) _pipeline.Add(thing);
    }
    void Leave() {
        for (Thing& thing : _things) _pipeline.Remove(thing);
    }
    void Draw() { _pipeline.Draw(_batcher, _window.GetSize()); }

private:
    Window _window{{"benchmark", 90, 160, true}};
    SpriteBatcher _batcher;
    RenderPipeline _pipeline;
    std::mt19937 _random{7};
    std::uniform_real_distribution<float> _depth{0, 10};
    std::uniform_real_distribution<float> _step{-0.05f, 0.05f};
    std::vector<Thing> _things{drawableCount};
};

void SortMoved(benchmark::State& state) {
    Landscape landscape;
    landscape.Enter();
    for (auto _ : state) {
        landscape.Walk(static_cast<int>(state.range()));
        landscape.Draw();
    }
}
BENCHMARK(SortMoved)->Arg(0)->Arg(10)->Arg(30)->Arg(100)->Arg(drawableCount)->Unit(benchmark::kMicrosecond);

void SortNew(benchmark::State& state) {
    Landscape landscape;
    for (auto _ : state) {
        state.PauseTiming();
        landscape.Leave();
        landscape.Enter();
        state.ResumeTiming();
        landscape.Draw();
    }
}
BENCHMARK(SortNew)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
