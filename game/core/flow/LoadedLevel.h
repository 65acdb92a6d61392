#pragma once

namespace Game::Managers::GameManager {

// The level whose scene was asked for last, by its zero-based index. It differs from the saved current level
// when the player repeats an earlier one.
struct LoadedLevel {
    int Index = 0;
};

}  // namespace Game::Managers::GameManager
