#pragma once

// What several headers refer to without its definition.

namespace Game::UI {
class UIBoosterSlot;
}  // namespace Game::UI
