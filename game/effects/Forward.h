#pragma once

// What several headers refer to without its definition.

namespace Game::Effects {
class FXDroppableItemManager;
}  // namespace Game::Effects
