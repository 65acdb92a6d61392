#pragma once

// What several headers refer to without its definition.

namespace Game::UI {
class UIHint;
class UIHintManager;
}  // namespace Game::UI
