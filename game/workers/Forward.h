#pragma once

// What several headers refer to without its definition.

namespace Game::Level {
class WorkTime;
class WorkerController;
class WorkerFacade;
}  // namespace Game::Level
