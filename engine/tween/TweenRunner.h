#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <random>
#include <vector>

#include "engine/async/Routine.h"
#include "engine/tween/Tween.h"

namespace Engine {

// Plays tweens: all of them advance once a frame by the scaled frame time, whether the game is paused or not.
// Callbacks may play, end and kill any tween, their own and those of the same target included.
class TweenRunner final {
public:
    // `seed`: of the shakes, so that a run can be repeated.
    explicit TweenRunner(std::uint32_t seed = 1) : _random(seed) {}
    TweenRunner(const TweenRunner&) = delete;
    TweenRunner& operator=(const TweenRunner&) = delete;
    ~TweenRunner() { DropAll(); }

    // Plays a tween from its beginning and hands it back, for whoever wants to keep it.
    Tween Play(const Tween& tween);

    void Update(double deltaTime);

    // Those that run on an object; each answers how many it ended.
    bool IsTweening(const void* object) const;
    std::size_t CompleteAll(const void* object);
    std::size_t CompleteAllSilently(const void* object);
    std::size_t KillAll(const void* object);

    // For the end of the run: none goes on, none calls back.
    void DropAll();

private:
    std::size_t EndAll(const void* object, void (Tween::*end)() const);

    std::vector<std::shared_ptr<TweenNode>> _tweens;
    std::mt19937 _random;
};

// `co_await tweens.Play(...)`: until it has ended, whichever way. It goes on by itself when the routine is
// stopped.
class TweenWait final : public RoutineWait {
public:
    explicit TweenWait(Tween tween) : _tween(std::move(tween)) {}

private:
    bool IsOver(const Clock&) override { return !_tween.IsRunning(); }
    Tween _tween;
};

inline TweenWait operator co_await(const Tween& tween) {
    return TweenWait(tween);
}

}  // namespace Engine
