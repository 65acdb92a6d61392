/*
 * Recognises quick sideways swipes in the menu and fires InputSwipeSignal with their direction.
 * Tick passes the touches to HandleTouch, which remembers where and when a finger came down and
 * judges the way when it is lifted. The state is kept by finger id in _touchStates and dropped
 * whenever the menu is not free.
 */
#include "game/rules/input/SwipeInputManager.h"

#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/Screen.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/GameManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::InputManager {

using Engine::TouchPhase;

namespace {

// Of the screen's height.
constexpr float leastWay = 0.15f;

}  // namespace

void SwipeSettings::Fields(Engine::FieldVisitor& visit) {
    visit("SwipeTime", SwipeTime);
}

SwipeInputManager::SwipeInputManager(Engine::SignalBus& signalBus,
                                     const GameManager::GameManager& gameManager,
                                     const UI::WindowManager& windowManager,
                                     const UI::MenuWindowManager& menuWindowManager,
                                     const Engine::PlatformEvents& events,
                                     const Engine::UiInput& userInterface, const Engine::Screen& screen,
                                     const Engine::Clock& clock, const SwipeSettings& settings)
    : _signalBus(signalBus),
      _gameManager(gameManager),
      _windowManager(windowManager),
      _menuWindowManager(menuWindowManager),
      _events(events),
      _userInterface(userInterface),
      _screen(screen),
      _clock(clock),
      _settings(settings) {}

void SwipeInputManager::Tick() {
    const bool isFree = _gameManager.GetCurrentState() == GameManager::GameState::Menu &&
                        !_windowManager.IsShowingWindow() && !_menuWindowManager.IsShowingWindow();
    // A finger that is lifted meanwhile would never be seen again.
    if (!isFree) return _touchStates.clear();
    for (auto& touch : _events.touches) {
        // The first touch that is taken ends the loop for this tick.
        if (HandleTouch(touch)) return;
    }
}

bool SwipeInputManager::HandleTouch(const Engine::Touch& touch) {
    if (touch.phase == TouchPhase::Began) return Begin(touch);
    auto state = _touchStates.find(touch.fingerId);
    // Such a finger came down on a button or while the menu was not free, so its later phases are
    // ignored.
    if (state == _touchStates.end()) return false;
    if (touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Stationary) return true;
    // A copy, because erasing the entry would leave a reference dangling.
    const auto began = state->second;
    _touchStates.erase(state);
    // Reached in every phase other than the three above, so a cancelled touch is judged like a
    // lifted one.
    End(began, touch.position);
    return true;
}

bool SwipeInputManager::Begin(const Engine::Touch& touch) {
    if (IsOnButton(touch.position)) return false;
    // A finger that is already known keeps its first start, and the result is then false.
    return _touchStates.try_emplace(touch.fingerId, SwipeState{_clock.RealTime(), touch.position}).second;
}

void SwipeInputManager::End(const SwipeState& state, Engine::Vec2 position) {
    // A swipe that takes exactly SwipeTime is already too slow.
    if (_clock.RealTime() - state.startTime >= _settings.SwipeTime) return;
    const auto way = position - state.startPosition;
    // The way has to be long enough and more sideways than upright. On a screen 1000 high it must
    // exceed 150: (200, 100) is a swipe to the right, (-160, 20) one to the left, while (200, 250)
    // and (150, 0) are none.
    if (std::abs(way.x) <= _screen.size.y * leastWay || std::abs(way.x) <= std::abs(way.y)) return;
    _signalBus.Fire(InputSwipeSignal{way.x > 0 ? ESwipe::Right : ESwipe::Left});
}

bool SwipeInputManager::IsOnButton(Engine::Vec2 position) const {
    // Null means that no graphic lies under the finger, so a swipe may start there. A graphic
    // without a button doesn't prevent it either.
    auto* graphic = _userInterface.FindAt(position);
    return graphic && !graphic->GetObject().FindAll<Engine::Button>(false).empty();
}

}  // namespace Game::Managers::InputManager
