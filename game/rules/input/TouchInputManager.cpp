/*
 * Sorts the platform's touches on each tick: presses and lifts go into a queue, while moves go
 * straight to the state kept for the finger. Press picks a target by Raycast, Move may swap it,
 * CountLongPresses turns it into a hold, and Release ends it as a tap or as the end of that hold.
 * Listeners run in the middle of these steps and may destroy objects or change the game's state,
 * so targets are held weakly across signals, and finger states are emptied rather than erased,
 * which keeps references to them valid.
 */
#include "game/rules/input/TouchInputManager.h"

#include <algorithm>
#include <limits>

#include "engine/physics/Collider.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/render/Camera.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/CameraManager.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IWorker.h"

namespace Game::Managers::InputManager {

using Engine::Object;
using Engine::TouchPhase;
using Engine::Vec2;
using GameManager::GameState;
using namespace Level;

namespace {

// Has to be passed, not just met: at exactly 0.5 a press is still short.
constexpr float longPressSeconds = 0.5f;

bool IsWorker(const Object* object) {
    return object && object->Find<IWorker>();
}

// Clouds fly where they are needed. Others are picked up by a long press; a tap on them is meant for what
// lies behind.
bool TakesTaps(const Object& worker) {
    // Callers ask IsWorker first, since Find has to yield a worker here.
    return worker.Find<IWorker>()->GetWorkerType() == EWorkerType::Cloud;
}

bool IsLifted(const Engine::Touch& touch) {
    return touch.phase == TouchPhase::Ended || touch.phase == TouchPhase::Canceled;
}

}  // namespace

TouchInputManager::TouchInputManager(Engine::SignalBus& signalBus, CameraManager::MainCamera& mainCamera,
                                     GameManager::GameManager& gameManager,
                                     const InputManagerSettings& settings,
                                     const Engine::PlatformEvents& events,
                                     const Engine::UiInput& userInterface, Engine::ColliderSpace& colliders,
                                     const Engine::Clock& clock)
    : _signalBus(signalBus),
      _mainCamera(mainCamera),
      _gameManager(gameManager),
      _settings(settings),
      _events(events),
      _userInterface(userInterface),
      _colliders(colliders),
      _clock(clock) {}

void TouchInputManager::Initialize() {
    _signalBus.Subscribe<InputUIBlockedSignal>(this, &TouchInputManager::OnInputUIBlocked);
    _signalBus.Subscribe<InputUIUnblockedSignal>(this, &TouchInputManager::OnInputUIUnblocked);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &TouchInputManager::OnGameStateChanged);
    auto subscribe = [this]<class Signal>(auto take) { _signalBus.Subscribe<Signal>(_lifetime, take); };
    subscribe.operator()<InputToggleSignal>(
        [this](const InputToggleSignal& signal) { _inputToggle = signal.Toggle; });
    subscribe.operator()<InputFilterSignal>(
        [this](const InputFilterSignal& signal) { SetFilters(signal.GameObjects); });
    subscribe.operator()<InputDelaySignal>(
        [this](const InputDelaySignal& signal) { _delay = signal.Timeout; });
}

void TouchInputManager::OnInputUIBlocked(const InputUIBlockedSignal& signal) {
    // Kept once however often it blocks, so a single unblock is enough to free the map from it.
    if (std::ranges::find(_uiElements, &signal.Element) == _uiElements.end())
        _uiElements.push_back(&signal.Element);
}

void TouchInputManager::OnInputUIUnblocked(const InputUIUnblockedSignal& signal) {
    std::erase(_uiElements, &signal.Element);
}

void TouchInputManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    if (signal.OldGameState == GameState::Gameplay) _uiElements.clear();
    if (signal.OldGameState == GameState::Gameplay || signal.NewGameState == GameState::Menu) {
        // Emptied, not removed: one of them may have led here.
        for (auto& [finger, state] : _touchStates) state = {};
        _waiting.clear();
    }
    if (signal.NewGameState == GameState::PreGameplay) _inputToggle = false;
}

// ---- What others ask

bool TouchInputManager::IsPointerDown() const {
    if (IsUIBlocked()) return false;
    // isBegan lasts from Press to the finger's next Move or its release, so this tells of a fresh
    // press, not of a finger that rests.
    return std::ranges::any_of(_touchStates, [](auto& entry) { return entry.second.isBegan; });
}

bool TouchInputManager::IsPointerOverUI() const {
    return !_events.touches.empty() && _userInterface.IsOverUi(_events.touches.front().position);
}

Engine::Vec3 TouchInputManager::GetPointerPosition() const {
    if (_events.touches.empty()) return {-std::numeric_limits<float>::max(), 0, 0};
    auto point = ToWorld(_events.touches.front().position);
    return {point.x, point.y, 0};
}

bool TouchInputManager::IsUnderUI(const Vec2& place) const {
    return _userInterface.IsOverUi(_mainCamera.GetView().ToScreen(place));
}

// With filters set, an object passes if it is active and is one of them or lies below one. Null
// passes only without filters, so Move keeps its target when a filtered finger slides off into
// nothing. A filter whose object is gone matches nothing, but still counts as a filter.
bool TouchInputManager::IsObjectAllowed(const Object* object) const {
    if (_inputToggle) return false;
    if (_filters.empty()) return true;
    return object && object->IsActive() && std::ranges::any_of(_filters, [object](auto& filter) {
               auto* root = filter.Get();
               return root && (root == object || object->IsBelow(*root));
           });
}

void TouchInputManager::SetFilters(const std::vector<Object*>& objects) {
    _filters.clear();
    for (auto* object : objects) {
        if (object) _filters.emplace_back(*object);
    }
}

// ---- What lies under a finger

Vec2 TouchInputManager::ToWorld(Vec2 position) const {
    return _mainCamera.GetView().FromScreen(position);
}

// Radius 0 asks for the exact point. The result is sorted by input type, then by z from low to
// high, which Raycast relies on to find the front of a kind.
std::vector<IInputProvider*> TouchInputManager::FindProviders(Vec2 point, float radius, First first) const {
    std::vector<IInputProvider*> providers;
    for (auto* collider : _colliders.FindInCircle(point, radius)) {
        const auto& object = collider->GetObject();
        if (first == First::Simple && IsWorker(&object) && !TakesTaps(object)) continue;
        if (auto* provider = object.Find<IInputProvider>()) providers.push_back(provider);
    }
    // Of one kind, what lies in front comes first.
    std::ranges::stable_sort(providers, {}, [](auto* provider) {
        return std::pair(provider->GetInputType(), provider->GetObject().GetTransform().Position().z);
    });
    return providers;
}

// Picks the kind first and then its frontmost member. With input types 1, 1 and 3 at the exact
// point, First::Worker takes the 3 from the back of the list, First::Simple the first of the two
// 1s. For near misses the choice turns round.
Object* TouchInputManager::Raycast(Vec2 position, First first) const {
    if (_userInterface.IsOverUi(position)) return nullptr;
    auto point = ToWorld(position);
    auto providers = FindProviders(point, 0, first);
    bool isReversed = first == First::Worker;
    if (providers.empty() && _settings.RaycastRadius > 0) {
        // Near misses count the other way round: pressing prefers objects, lifting prefers workers.
        providers = FindProviders(point, _settings.RaycastRadius, first);
        isReversed = !isReversed;
    }
    if (providers.empty()) return nullptr;
    const auto kind = (isReversed ? providers.back() : providers.front())->GetInputType();
    auto& hit = (*std::ranges::find(providers, kind, &IInputProvider::GetInputType))->GetObject();
    // Tested on what was hit, before a proxy hands over to its target. If it is refused, what lies
    // behind gets no turn.
    if (!IsObjectAllowed(&hit)) return nullptr;
    auto* proxy = hit.Find<InputProxy>();
    return proxy ? proxy->GetTarget() : &hit;
}

Object* TouchInputManager::FindTapped(Vec2 position) const {
    auto* pressed = Raycast(position, First::Worker);
    return pressed ? FindTapped(*pressed, position) : nullptr;
}

// A worker that takes no taps gives way to what lies behind it and is tapped itself only if
// nothing is there. For other objects the place of lifting counts, so the answer may differ from
// pressed or be null.
Object* TouchInputManager::FindTapped(Object& pressed, Vec2 position) const {
    const bool isWorker = IsWorker(&pressed);
    if (isWorker && TakesTaps(pressed)) return &pressed;
    auto* behind = Raycast(position, First::Simple);
    return isWorker && !behind ? &pressed : behind;
}

// ---- Fingers

void TouchInputManager::Tick() {
    auto game = _gameManager.GetCurrentState();
    if (game != GameState::PreGameplay && game != GameState::Gameplay) return;
    if (IsUIBlocked() || _delay > 0) {
        // The delay stands still while the interface blocks the map. A delay of 0.1 at 0.03 a
        // frame goes 0.07, 0.04, 0.01, -0.02: four ticks are swallowed, the fifth listens again.
        if (!IsUIBlocked()) _delay -= static_cast<float>(_clock.DeltaTime());
        ForgetLifted();
        return;
    }
    for (auto& touch : _events.touches) {
        if (touch.phase == TouchPhase::Began || IsLifted(touch)) {
            _waiting.push_back(touch);
        } else if (std::ranges::find(_waiting, touch.fingerId, &Engine::Touch::fingerId) == _waiting.end()) {
            // Reached only when nothing of this finger is queued, as a move must not overtake its
            // press.
            Move(_touchStates[touch.fingerId], touch.position);
        }
    }
    HandleWaiting();
    CountLongPresses();
}

// Presses still queued are dropped and lifts are settled at once, without a tap. Only a finger
// with a long press behind it, or with a worker in hand, has an end to tell.
void TouchInputManager::ForgetLifted() {
    std::erase_if(_waiting, [](auto& touch) { return touch.phase == TouchPhase::Began; });
    for (auto& touch : _events.touches) {
        if (IsLifted(touch)) _waiting.push_back(touch);
    }
    for (auto& touch : std::exchange(_waiting, {})) {
        auto state = std::exchange(_touchStates[touch.fingerId], {});
        auto* target = state.activeTarget.Get();
        if (!target || !state.overActivated) continue;
        _signalBus.Fire(InputPreUpSignal{target});
        _signalBus.Fire(InputOutSignal{target});
    }
}

void TouchInputManager::HandleWaiting() {
    while (!_waiting.empty()) {
        auto touch = _waiting.front();
        // Removed before it is handled, as listeners may clear the queue. Lifts that held nothing
        // do not use up the frame: with such a lift and two presses queued, the lift and the first
        // press go now, the second press on the next tick.
        _waiting.erase(_waiting.begin());
        auto& state = _touchStates[touch.fingerId];
        if (IsLifted(touch) ? Release(state, touch.position) : Press(state, touch.position)) return;
    }
}

bool TouchInputManager::Press(TouchState& state, Vec2 position) {
    state = {};
    state.isBegan = true;
    state.pressed = true;
    auto* hit = Raycast(position, First::Worker);
    // Raycast has tested the object it hit, but may return a proxy's target, which needs its own
    // test.
    if (hit && IsObjectAllowed(hit)) state.activeTarget = Engine::Weak<Object>(*hit);
    _signalBus.Fire(InputPreDownSignal{state.activeTarget.Get(), ToWorld(position)});
    return true;
}

void TouchInputManager::Move(TouchState& state, Vec2 position) {
    state.isBegan = false;
    auto* hit = Raycast(position, First::Worker);
    if (hit != state.activeTarget.Get() && !state.blocked && IsObjectAllowed(hit)) {
        auto* left = state.activeTarget.Get();
        if (left && state.overActivated) _signalBus.Fire(InputOutSignal{left});
        state.activeTarget = hit ? Engine::Weak<Object>(*hit) : Engine::Weak<Object>();
        // A worker is picked up as soon as the finger slides onto it, without a long press and
        // without an InputOverSignal. From then on blocked keeps it as the target. Other objects
        // start anew at 0 seconds.
        state.overActivated = state.blocked = IsWorker(hit);
        state.lifetime = state.blocked ? 1 : 0;
    }
    auto point = ToWorld(position);
    _signalBus.Fire(InputPreMovedSignal{state.activeTarget.Get(), point});
    if (state.blocked && state.overActivated)
        _signalBus.Fire(InputMovedSignal{state.activeTarget.Get(), point});
}

bool TouchInputManager::Release(TouchState& state, Vec2 position) {
    bool wasLong = state.overActivated;
    auto* target = state.activeTarget.Get();
    // Listeners may change the game's state, which clears all fingers.
    state = {};
    if (!target) return false;
    // A listener may destroy the object, so it is held weakly and looked up again after the
    // signal.
    Engine::Weak<Object> held(*target);
    _signalBus.Fire(InputPreUpSignal{target});
    // A hold ends with InputOutSignal. Only a short press becomes a tap, told as down and up
    // together, with null if nothing was hit.
    if (wasLong) {
        if (held) _signalBus.Fire(InputOutSignal{held.Get()});
        return true;
    }
    auto* tapped = held ? FindTapped(*held.Get(), position) : Raycast(position, First::Simple);
    Engine::Weak<Object> alive = tapped ? Engine::Weak<Object>(*tapped) : Engine::Weak<Object>();
    _signalBus.Fire(InputDownSignal{tapped});
    _signalBus.Fire(InputUpSignal{alive.Get()});
    return true;
}

void TouchInputManager::CountLongPresses() {
    // All fingers are brought up to date before the first listener runs, and a target destroyed by
    // an earlier listener is left out.
    std::vector<Engine::Weak<Object>> pressed;
    for (auto& [finger, state] : _touchStates) {
        if (!state.pressed) continue;
        state.lifetime += static_cast<float>(_clock.DeltaTime());
        auto* target = state.activeTarget.Get();
        if (state.lifetime <= longPressSeconds || state.overActivated || !target) continue;
        state.overActivated = true;
        state.blocked = IsWorker(target);
        pressed.emplace_back(*target);
    }
    for (auto& target : pressed) {
        if (auto* object = target.Get()) _signalBus.Fire(InputOverSignal{object});
    }
}

}  // namespace Game::Managers::InputManager
