/*
 * Answers two questions about the current touches from the engine's events and keeps no state.
 */
#include "game/rules/TouchInputManager.h"

#include <algorithm>

#include "engine/platform/PlatformEvents.h"
#include "engine/ui/UiInput.h"

namespace Game::Managers::InputManager {

bool TouchInputManager::IsPointerDown() const {
    return std::any_of(_events.touches.begin(), _events.touches.end(),
                       [](const Engine::Touch& touch) { return touch.phase == Engine::TouchPhase::Began; });
}

// Only the first touch counts, even if others lie over the interface. Without touches it is false.
bool TouchInputManager::IsPointerOverUI() const {
    return !_events.touches.empty() && _userInterface.IsOverUi(_events.touches.front().position);
}

}  // namespace Game::Managers::InputManager
