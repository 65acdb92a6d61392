#pragma once

#include "game/devtools/BotObjectFilters.h"

namespace Engine {
class Random;
class SignalBus;
}  // namespace Engine

namespace Game::Bot {

// Chooses among what the filters left; null if there is nothing.
class StandardBotObjectSelector final {
public:
    // What lies there to be picked up, then a home of workers, then what an open goal names, then the first.
    Level::IInteractableTarget* Select(Engine::Container& level, const Targets& targets) const;
};

// Turns the choice into the signals that a finger's tap would give.
class StandardBotObjectActionPerformer final {
public:
    StandardBotObjectActionPerformer(Engine::SignalBus& signalBus, Engine::Random& random)
        : _signalBus(signalBus), _random(random) {}
    void PerformAction(Engine::Container& level, Level::IInteractableTarget& target);

private:
    Engine::SignalBus& _signalBus;
    Engine::Random& _random;
};

}  // namespace Game::Bot
