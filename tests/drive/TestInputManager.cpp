/*
 * Turns clicks given in map coordinates into the input signals of the game. The click methods only
 * record a position and set flags; Tick() finds what lies under the pointer, updates the hover and
 * then fires what the flags ask for. So a click does nothing until the next Tick().
 */
#include "tests/drive/TestInputManager.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/render/Camera.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/CameraManager.h"

namespace Drive {

using Engine::Object;
using Engine::Weak;
using namespace Game::Level;

TestInputManager::TestInputManager(Game::Managers::AsyncManager::AsyncManager& asyncManager,
                                   Engine::SignalBus& signalBus,
                                   Game::Managers::CameraManager::MainCamera& mainCamera,
                                   const Engine::UiInput& userInterface, Engine::ColliderSpace& colliders,
                                   const Engine::Clock& clock)
    : _asyncManager(asyncManager),
      _signalBus(signalBus),
      _mainCamera(mainCamera),
      _userInterface(userInterface),
      _colliders(colliders),
      _clock(clock) {}

void TestInputManager::Tick() {
    // _pointerPosition lies on the map, while FindTapped() takes a place on the screen and
    // converts it back.
    Hover(FindTapped(_mainCamera.GetView().ToScreen(_pointerPosition)));
    // Listeners may click again.
    const bool isDown = std::exchange(_isPointerDownOneFrame, false);
    // Both flags are taken before either signal goes out. If a listener of InputDownSignal clicks,
    // its press and release wait for the next Tick(), and this release is still sent once.
    const bool isUp = std::exchange(_isPointerUpOneFrame, false);
    if (isDown) _signalBus.Fire(InputDownSignal{_hovered.Get()});
    if (isUp) _signalBus.Fire(InputUpSignal{_hovered.Get()});
}

void TestInputManager::Hover(Object* object) {
    auto* left = _hovered.Get();
    if (object == left) return;
    // Held weakly from before InputOutSignal, since a listener may destroy the object that is
    // being entered; then nothing is told of InputOverSignal.
    const auto entered = object ? Weak<Object>(*object) : Weak<Object>();
    if (left) _signalBus.Fire(InputOutSignal{left});
    _hovered = entered;
    if (entered) _signalBus.Fire(InputOverSignal{entered.Get()});
}

Object* TestInputManager::FindTapped(Engine::Vec2 position) const {
    if (_userInterface.IsOverUi(position)) return nullptr;
    const auto colliders = _colliders.FindAt(_mainCamera.GetView().FromScreen(position));
    // The smallest z is in front. Without colliders this is end(), and nothing is tapped.
    const auto front = std::ranges::min_element(
        colliders, {}, [](auto* collider) { return collider->GetTransform().Position().z; });
    if (front == colliders.end()) return nullptr;
    auto& object = (*front)->GetObject();
    auto* proxy = object.Find<InputProxy>();
    // A proxy passes the tap on to its target.
    return proxy ? proxy->GetTarget() : &object;
}

// Without filters everything passes, even null. With filters, null is refused, and a filter whose
// object has gone matches nothing but still counts: if all of them have gone, nothing is allowed.
bool TestInputManager::IsObjectAllowed(const Object* object) const {
    return _filters.empty() ||
           (object && std::ranges::any_of(_filters, [object](auto& filter) {
                return filter && (filter.Get() == object || object->IsBelow(*filter.Get()));
            }));
}

void TestInputManager::SetFilters(const std::vector<Object*>& objects) {
    _filters.clear();
    for (auto* object : objects) _filters.emplace_back(*object);
}

void TestInputManager::Click(const Engine::Vec3& position) {
    _pointerPosition = position;
    // _isPointerDown stays as it is, so IsPointerDown() doesn't show such a short click.
    _isPointerDownOneFrame = _isPointerUpOneFrame = true;
}

Engine::RoutineHandle TestInputManager::Click(float length, const Engine::Vec3& position) {
    return _asyncManager.StartRoutine(Hold(length, position), _lifetime);
}

// The position is taken by value because the routine outlives the call that started it.
Engine::Routine TestInputManager::Hold(float length, Engine::Vec3 position) {
    _pointerPosition = position;
    _isPointerDown = _isPointerDownOneFrame = true;
    // With 0.1 seconds and frames of 0.04, the rest is 0.06, 0.02 and -0.02: three frames of
    // waiting. A length of 0 or less skips the loop, so press and release fall into the same
    // Tick().
    while (length > 0) {
        length -= static_cast<float>(_clock.DeltaTime());
        co_await Engine::NextFrame();
    }
    _isPointerUpOneFrame = true;
    _isPointerDown = false;
}

}  // namespace Drive
