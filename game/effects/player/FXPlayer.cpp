/*
 * Plays effects from one object pool per template and returns them when they are over. Play takes
 * an object, records it with its pool and hands out a weak reference; Tick drops dead records and
 * then returns at most one finished effect.
 */
#include "game/effects/player/FXPlayer.h"

#include <algorithm>
#include <stdexcept>

#include "game/effects/player/FXPlayable.h"

namespace Game::Effects {

void FXPlayer::Initialize() {
    for (auto& effect : _prepared) PoolOf(effect);
}

// Makes the pool on first use. Initialize calls it for that alone and ignores the result.
Engine::ObjectPool& FXPlayer::PoolOf(const Level::FXTemplate& effect) {
    auto& pool = _pools[effect.Get()];
    if (!pool) pool = std::make_unique<Engine::ObjectPool>(_holder.GetWorld(), effect.Share(), &_holder, 2);
    return *pool;
}

Engine::Weak<Level::IFXPlayable> FXPlayer::Play(const Level::FXTemplate& effect,
                                                std::shared_ptr<const Level::IPositionProvider> target,
                                                float timeout) {
    if (!effect) return {};
    auto& pool = PoolOf(effect);
    auto& object = pool.Take();
    auto* playable = object.Find<FXPlayable>();
    if (!playable) throw std::logic_error(effect->Source() + " is no effect: it has no FXPlayable.");
    _playing.push_back({Engine::Weak<FXPlayable>(*playable), &pool});
    // The third value is UseTimeout: zero or a negative timeout means no limit.
    return playable->Play({std::move(target), timeout, timeout > 0});
}

void FXPlayer::Tick() {
    // Dead references must go first, as the search below dereferences the entries.
    std::erase_if(_playing, [](auto& playing) { return !playing.effect; });
    auto ended = std::ranges::find_if(_playing, [](auto& playing) { return !playing.effect->IsPlaying(); });
    if (ended == _playing.end()) return;
    ended->pool->Return(ended->effect->GetObject());
    _playing.erase(ended);
}

}  // namespace Game::Effects
