/*
 * Numbers the game's states explicitly; both fields of GameStateChangedSignal start out as Empty.
 */
#pragma once

namespace Game::Managers::GameManager {

enum class GameState : int {
    Empty = 0,
    Menu = 1,
    LevelLoading = 2,
    BoosterApplying = 3,
    PreGameplay = 4,
    Gameplay = 5,
    GameOver = 6,
    Victory = 7,
};

}  // namespace Game::Managers::GameManager
