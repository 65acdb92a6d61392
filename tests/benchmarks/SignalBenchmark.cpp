#include <benchmark/benchmark.h>

#include <memory>
#include <vector>

#include "engine/signals/SignalBus.h"

// A signal with 100 subscribers, fired in a context two below the one that declares it, against 100 plain
// virtual calls.
namespace Engine {
namespace {

constexpr int listenerCount = 100;

struct Hit {
    int strength = 1;
};

struct IListener {
    virtual ~IListener() = default;
    virtual void OnHit(const Hit& hit) = 0;
};

// Several classes, so that the compiler cannot guess which one is called.
template <int factor>
struct Listener final : IListener {
    void OnHit(const Hit& hit) override { total += factor * hit.strength; }
    int total = 0;
};

std::vector<std::unique_ptr<IListener>> MakeListeners() {
    std::vector<std::unique_ptr<IListener>> listeners;
    while (listeners.size() < listenerCount) {
        listeners.push_back(std::make_unique<Listener<1>>());
        listeners.push_back(std::make_unique<Listener<2>>());
        listeners.push_back(std::make_unique<Listener<3>>());
        listeners.push_back(std::make_unique<Listener<4>>());
    }
    return listeners;
}

void FiredSignal(benchmark::State& state) {
    const auto listeners = MakeListeners();
    SignalBus root, scene(&root), object(&scene);
    root.Declare<Hit>();
    for (auto& listener : listeners) scene.Subscribe<Hit>(listener.get(), &IListener::OnHit);
    for (auto _ : state) {
        object.Fire(Hit{});
        benchmark::ClobberMemory();
    }
}
BENCHMARK(FiredSignal);

void VirtualCalls(benchmark::State& state) {
    const auto listeners = MakeListeners();
    for (auto _ : state) {
        for (auto& listener : listeners) listener->OnHit(Hit{});
        benchmark::ClobberMemory();
    }
}
BENCHMARK(VirtualCalls);

}  // namespace
}  // namespace Engine
