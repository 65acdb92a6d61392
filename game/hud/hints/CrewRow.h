#pragma once

#include "game/level/Hints.h"

namespace Game::Level {
class ITaskTarget;
class IWorkerManager;
}  // namespace Game::Level

namespace Game::UI {

// How many of those whom one tap on the target would send are free, and how many it takes.
Level::UIRowDefinitionWorker CrewRow(const Level::ITaskTarget& target, const Level::IWorkerManager& workers);

}  // namespace Game::UI
