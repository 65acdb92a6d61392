#pragma once

namespace Game::Managers::InputManager {

// Where the finger moved to.
enum class ESwipe : int { Left = 0, Right = 1 };

struct InputSwipeSignal {
    ESwipe Swipe = ESwipe::Left;
};

}  // namespace Game::Managers::InputManager
