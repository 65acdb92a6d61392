#pragma once

namespace Game::Effects {

// The line around a map object that was tapped.
enum class EOutlineType : int { Red = 0, Green = 1 };

enum class EOutlineThickness : int { Thin = 0, Fat = 1, Middle = 2 };

}  // namespace Game::Effects
