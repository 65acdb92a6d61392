/*
 * Declares a reader of touches that looks at the engine's data anew on each call.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "game/level/IInputManager.h"

namespace Engine {
struct PlatformEvents;
class UiInput;
}  // namespace Engine

namespace Game::Managers::InputManager {

// Reads the player's fingers.
class TouchInputManager final : public IInputManager {
public:
    TouchInputManager(const Engine::PlatformEvents& events, const Engine::UiInput& userInterface)
        : _events(events), _userInterface(userInterface) {}
    bool IsPointerDown() const override;
    bool IsPointerOverUI() const override;

private:
    // Both references are kept, not copied, so the events and the interface must outlive this
    // object.
    const Engine::PlatformEvents& _events;
    const Engine::UiInput& _userInterface;
};

}  // namespace Game::Managers::InputManager
