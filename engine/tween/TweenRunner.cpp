/*
 * Keeps the list of played tweens and moves those that run and aren't paused in Update. Play lists
 * a tween a single time; one that ends stays listed until Update sweeps it out, so callbacks can
 * play and end tweens while a loop goes over the list.
 */
#include "engine/tween/TweenRunner.h"

#include "engine/base/Guard.h"
#include "engine/tween/TweenNode.h"

namespace Engine {

Tween TweenRunner::Play(const Tween& tween) {
    TweenNode& node = *tween._node;
    node.Stop();
    node.Reset();
    if (!node.target.life.IsAlive()) return tween;
    node.running = true;
    node.paused = false;
    node.random = &_random;
    if (!std::exchange(node.listed, true)) _tweens.push_back(tween._node);
    // Shows a given start at once, even if a delay holds back the first move.
    node.ShowGivenStart();
    return tween;
}

void TweenRunner::Update(double deltaTime) {
    // Those that callbacks play meanwhile begin with the next frame.
    const std::size_t count = _tweens.size();
    // By index, for Play may append and so move the vector's storage; the nodes themselves stay
    // where they are.
    for (std::size_t i = 0; i < count; ++i) {
        TweenNode& tween = *_tweens[i];
        if (!tween.IsRunning() || tween.paused) continue;
        RunGuarded([&] { tween.MoveTo(tween.time + deltaTime, TweenWalk(tween.control, _random, true)); },
                   [] { return "A tween's callback"; });
    }

    // What the callbacks hold may play or kill other tweens as it goes, so it goes last.
    std::vector<std::shared_ptr<TweenNode>> ended;
    std::erase_if(_tweens, [&](auto& tween) {
        if (tween->IsRunning()) return false;
        tween->listed = false;
        ended.push_back(std::move(tween));
        return true;
    });
}

bool TweenRunner::IsTweening(const void* object) const {
    return std::any_of(_tweens.begin(), _tweens.end(),
                       [&](const auto& tween) { return tween->IsRunning() && tween->WorksOn(object); });
}

std::size_t TweenRunner::CompleteAll(const void* object) {
    return EndAll(object, &Tween::Complete);
}
std::size_t TweenRunner::CompleteAllSilently(const void* object) {
    return EndAll(object, &Tween::CompleteSilently);
}
std::size_t TweenRunner::KillAll(const void* object) {
    return EndAll(object, &Tween::Kill);
}

void TweenRunner::DropAll() {
    // The list is emptied first, and Stop alone runs no callback.
    for (const auto& tween : std::exchange(_tweens, {})) {
        tween->Stop();
        tween->listed = false;
    }
}

std::size_t TweenRunner::EndAll(const void* object, void (Tween::*end)() const) {
    // Not those that callbacks play meanwhile.
    const std::size_t count = _tweens.size();
    std::size_t ended = 0;
    for (std::size_t i = 0; i < count; ++i) {
        // Asked anew for each, since the callback of an earlier one may have ended it; then it
        // isn't counted.
        if (!_tweens[i]->IsRunning() || !_tweens[i]->WorksOn(object)) continue;
        (Tween(_tweens[i]).*end)();
        ++ended;
    }
    return ended;
}

}  // namespace Engine
