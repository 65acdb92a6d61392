#pragma once

#include "game/shared/GameState.h"

namespace Game::Managers::GameManager {

// After the new state has started. A state that changes it again while starting makes the same pair come
// twice.
struct GameStateChangedSignal {
    GameState NewGameState = GameState::Empty;
    GameState OldGameState = GameState::Empty;
};

// Whenever somebody sets the game's pause flag, changed or not.
struct GamePauseChangedSignal {
    bool Flag = false;
};

// The application leaves the screen (true) or is back.
struct ApplicationPauseSignal {
    bool Flag = false;
};

struct HighlightGoalsSignal {};

struct ResizeScreenSignal {};

}  // namespace Game::Managers::GameManager
