#pragma once

namespace Game::Managers::InputManager {

// What a finger does on the map.
class IInputManager {
public:
    virtual ~IInputManager() = default;
    // A touch has just begun, and nothing of the user interface blocks it.
    virtual bool IsPointerDown() const = 0;
    // Whether the first touch lies on the user interface.
    virtual bool IsPointerOverUI() const = 0;
};

}  // namespace Game::Managers::InputManager
