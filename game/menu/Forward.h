#pragma once

// What several headers refer to without its definition.

namespace Game::UI {
class LevelEntrance;
}  // namespace Game::UI
