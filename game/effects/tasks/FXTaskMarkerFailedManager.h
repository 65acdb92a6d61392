/*
 * Declares the manager that marks the targets of failed tasks. It has to be initialized to hear
 * the signals and ticked to let markers run out; pool, bus, tweens and clock are held by reference
 * and must outlive it.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Pool.h"
#include "game/level/TaskSignals.h"

namespace Game::Effects {

// A cross over what cannot be worked on now, for a second, or until it can. One for each object.
class FXTaskMarkerFailedManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    using Pool = Engine::Pool<Engine::SpriteRenderer>;

    FXTaskMarkerFailedManager(Pool& pool, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
                              const Engine::Clock& clock)
        : _pool(pool), _signalBus(signalBus), _tweens(tweens), _clock(clock) {}
    void Initialize() override;
    void Tick() override;

private:
    // The sprite is borrowed from the pool until its fade ends, though the entry is dropped when
    // the fade begins.
    struct Marker {
        Engine::Weak<Level::ITaskTarget> target;
        Engine::SpriteRenderer* sprite;
        // Seconds left, counted down by Tick.
        float timeout;
    };
    using Markers = std::vector<Marker>;

    template <class Signal>
    void OnFailed(const Signal& signal);
    Markers::iterator Find(const Level::ITaskTarget* target);
    void Show(Level::ITaskTarget& target);
    void Hide(Markers::iterator marker);
    void OnTaskCreated(const Level::TaskCreatedSignal& signal);

    Pool& _pool;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    const Engine::Clock& _clock;
    Markers _markers;
};

}  // namespace Game::Effects
