#pragma once

// What several headers refer to without its definition.

namespace Game::MapObjects {
class AviabilityHandler;
class ISelectStateProvider;
class MaterialAnimator;
class StateController;
}  // namespace Game::MapObjects
