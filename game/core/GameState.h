/*
 * Numbers the states of the game and gives each its name as text.
 */
#pragma once

#include <array>
#include <string_view>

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

// A name's place is its state's value: place 5 holds "Gameplay". A new state needs its name at the
// same place and a larger array.
constexpr std::array<std::string_view, 8> NamesOf(GameState) {
    return {"Empty",       "Menu",     "LevelLoading", "BoosterApplying",
            "PreGameplay", "Gameplay", "GameOver",     "Victory"};
}

}  // namespace Game::Managers::GameManager
