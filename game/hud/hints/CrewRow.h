#pragma once

#include "game/level/Forward.h"
#include "game/level/Hints.h"

namespace Game::UI {

// How many of those whom one tap on the target would send are free, and how many it takes.
Level::UIRowDefinitionWorker CrewRow(const Level::ITaskTarget& target, const Level::IWorkerManager& workers);

}  // namespace Game::UI
