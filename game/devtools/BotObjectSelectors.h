#pragma once

#include "game/devtools/BotObjectFilters.h"

namespace Game::Bot {

// Chooses among what the filters left; null if there is nothing.
class StandardBotObjectSelector final {
public:
    // What lies there to be picked up, then a home of workers, then what an open goal names, then the first.
    Level::IInteractableTarget* Select(Engine::Container& level, const Targets& targets) const;
};

}  // namespace Game::Bot
