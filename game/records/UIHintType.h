#pragma once

namespace Game::UI {

// What a hint bubble says and to which side of its object it stands. The values are flags: one for the
// content, and one for the side once the bubble was fitted to the screen.
enum class UIHintType : int {
    Give = 1,
    Require = 2,
    ErrorNoFreeWorkers = 4,
    ErrorNoFreeWorkersDouble = 8,
    ErrorNoFreeDinosaurs = 16,
    ErrorNoWorkers = 32,
    ErrorNoPath = 64,
    ErrorNoPathHome = 128,
    ErrorNoResources = 256,
    ErrorNeedFood = 512,
    NeedWater = 1024,
    Down = 2048,
    Up = 4096,
    Left = 8192,
    Right = 16384,
};

constexpr UIHintType operator|(UIHintType a, UIHintType b) {
    return static_cast<UIHintType>(static_cast<int>(a) | static_cast<int>(b));
}
constexpr bool HasFlag(UIHintType type, UIHintType flag) {
    return (static_cast<int>(type) & static_cast<int>(flag)) != 0;
}

}  // namespace Game::UI
