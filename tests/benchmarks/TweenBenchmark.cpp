/*
 * Compares a frame of 10,000 tweens in TweenRunner with a loop that eases as many vectors by hand.
 * Both count one tween's step as an item and clobber memory after each frame, so that the compiler
 * has to keep the writes.
 */
#include <benchmark/benchmark.h>

#include <vector>

#include "engine/tween/TweenRunner.h"

// One frame of 10,000 running tweens, against the same eased steps written by hand in a plain loop.
namespace Engine {
namespace {

constexpr int tweenCount = 10000;
constexpr double frame = 1.0 / 60;

void RunningTweens(benchmark::State& state) {
    std::vector<Vec3> places(tweenCount, Vec3(0));
    Lifetime life;
    TweenRunner tweens;
    for (Vec3& place : places) {
        // The property refers to an element of the vector, which therefore must not grow while the
        // tweens run.
        auto property = TweenProperty::Of(
            {&place, life.GetToken()}, [&place] { return place; }, [&place](Vec3 v) { place = v; });
        // Endless, so that no tween finishes and each iteration updates all of them.
        tweens.Play(ChangeTo(std::move(property), Vec3(1, 2, 3), 1).Loops(Tween::endless, LoopKind::Yoyo));
    }
    for (auto _ : state) {
        tweens.Update(frame);
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * tweenCount);
}
BENCHMARK(RunningTweens)->Unit(benchmark::kMicrosecond);

void StepsByHand(benchmark::State& state) {
    std::vector<Vec3> places(tweenCount, Vec3(0));
    std::vector<double> times(tweenCount, 0);
    for (auto _ : state) {
        for (int i = 0; i < tweenCount; ++i) {
            // Starts again at 0 instead of passing 1, so the easing gets only values from 0 to 1.
            times[i] = times[i] + frame > 1 ? 0 : times[i] + frame;
            places[i] = Vec3(1, 2, 3) * static_cast<float>(ApplyEase(Ease::OutQuad, times[i]));
        }
        benchmark::ClobberMemory();
    }
    state.SetItemsProcessed(state.iterations() * tweenCount);
}
BENCHMARK(StepsByHand)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
