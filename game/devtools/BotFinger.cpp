/*
 * Turns wishes such as tapping a control or an object on the map into presses, moves and releases
 * at a pixel, which go to the touch tracker under an id of their own. Aimed taps first ask the
 * user interface or the map what would be hit at that pixel and are given up if it is something
 * else. A drag is spread over several calls, and its stage is the only state kept here.
 */
#include "game/devtools/BotFinger.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/platform/TouchTracker.h"
#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/ui/Button.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiInput.h"
#include "game/core/flow/CameraManager.h"
#include "game/level/Input.h"
#include "game/shared/LogSystem.h"

namespace Game::Bot {

using Engine::Object;
using Engine::Vec2;

namespace {

// No player's finger has it.
constexpr std::int64_t fingerId = -1;

// Parts of an area in which to look for a free spot, from the middle outwards.
constexpr float parts[] = {0.5f, 0.35f, 0.65f, 0.2f, 0.8f, 0.08f, 0.92f};

// A hit on a child counts as well, such as the label of a button. Null means that nothing was hit.
bool IsPart(const Object* object, const Object& whole) {
    return object && (object == &whole || object->IsBelow(whole));
}

}  // namespace

BotFinger::BotFinger(Engine::TouchTracker& touches, const Engine::UiInput& userInterface,
                     const Engine::Screen& screen, const Managers::CameraManager::MainCamera& camera,
                     const Level::IMapInput& mapInput)
    : _touches(touches),
      _userInterface(userInterface),
      _screen(screen),
      _camera(camera),
      _mapInput(mapInput) {}

bool BotFinger::IsOwn(const Engine::Touch& touch) {
    return touch.fingerId == fingerId;
}

bool BotFinger::IsBusy() const {
    return _touches.IsWaiting();
}

void BotFinger::Stop() {
    _touches.CancelAll();
    // No touch is held any more, so the next Drag has to begin with a press rather than a move or
    // a release.
    _dragStage = EDragStage::TakeHold;
}

bool BotFinger::IsOnScreen(Vec2 pixel) const {
    return Engine::Rect{{0, 0}, _screen.size}.Contains(pixel);
}

void BotFinger::TapAt(Vec2 pixel) {
    _touches.Press(fingerId, pixel);
    _touches.Release(fingerId, pixel);
}

bool BotFinger::Tap(const Object& control) {
    auto* rect = control.Find<Engine::RectTransform>();
    if (!rect || !control.IsActive()) return false;
    const auto pixel = Engine::UiInput::CenterOf(*rect);
    auto* hit = _userInterface.FindAt(pixel);
    // Whatever lies over the middle of the control is found instead of it, and then no tap is
    // made.
    if (!IsOnScreen(pixel) || !hit || !IsPart(&hit->GetObject(), control)) return false;
    Systems::LogSystem::Debug("Click on: ", control.Path());
    TapAt(pixel);
    return true;
}

bool BotFinger::TapButton(const Object& window, std::string_view name) {
    // Several buttons can bear the same name, so the search goes on until one takes the tap. Tap
    // comes last in the condition because it acts.
    return std::ranges::any_of(window.FindAll<Engine::Button>(false), [&](auto* button) {
        return button->GetObject().Name() == name && button->IsInteractable() && Tap(button->GetObject());
    });
}

bool BotFinger::TapOnMap(const Object& object) {
    const auto pixel = FindSpot(object);
    if (pixel) TapAt(*pixel);
    return pixel.has_value();
}

// One stage for each call, so a whole drag takes at least three calls with the same objects. The
// goal is worked out anew each time and so follows a moving target or camera.
void BotFinger::Drag(const Object& what, const Object& target) {
    auto* area = target.FindInChildren<Engine::Collider>(false);
    const auto goal = _camera.GetView().ToScreen(area ? area->GetBounds().Center()
                                                      : Vec2(target.GetTransform().Position()));
    switch (_dragStage) {
        case EDragStage::TakeHold:
            // Without a free spot the stage stays as it is, and the next call tries to take hold
            // again.
            if (const auto pixel = FindSpot(what)) {
                _touches.Press(fingerId, *pixel);
                _dragStage = EDragStage::Move;
            }
            return;
        case EDragStage::Move:
            _touches.Move(fingerId, goal);
            _dragStage = EDragStage::LetGo;
            return;
        case EDragStage::LetGo:
            _touches.Release(fingerId, goal);
            _dragStage = EDragStage::TakeHold;
            return;
    }
}

void BotFinger::TapAnywhere() {
    // Goes row by row from the middle: on a screen of 1000 by 2000 the first spots are (500, 1000)
    // and (350, 1000). Spots over the interface or over something that takes taps are skipped.
    for (float y : parts) {
        for (float x : parts) {
            const Vec2 pixel = _screen.size * Vec2(x, y);
            if (_userInterface.IsOverUi(pixel) || _mapInput.FindTapped(pixel)) continue;
            return TapAt(pixel);
        }
    }
    // Every spot was taken, so the middle is tapped whatever lies there.
    TapAt(_screen.size * 0.5f);
}

bool BotFinger::Reaches(Vec2 pixel, const Object& object) const {
    return IsOnScreen(pixel) && IsPart(_mapInput.FindTapped(pixel), object);
}

std::optional<Vec2> BotFinger::FindSpot(const Object& object) const {
    for (auto* collider : object.FindAll<Engine::Collider>(false)) {
        const auto bounds = collider->GetBounds();
        for (float y : parts) {
            for (float x : parts) {
                // A part of the bounds: from 10 to 30, the part 0.35 lies at 10 + 20 * 0.35 = 17.
                const Vec2 point = bounds.min + bounds.Size() * Vec2(x, y);
                const Vec2 pixel = _camera.GetView().ToScreen(point);
                // Bounds are a box, and the corners of a round collider's box lie outside its
                // shape, hence the overlap test. Reaches then rules out spots that are off the
                // screen or where another object would take the tap.
                if (collider->Overlaps(point, 0) && Reaches(pixel, object)) return pixel;
            }
        }
    }
    return std::nullopt;
}

std::string BotFinger::DescribeObstacle(const Object& object) const {
    auto* collider = object.FindInChildren<Engine::Collider>(false);
    if (!collider) return "nothing there takes a tap";
    // Looks at the middle of one collider only, while FindSpot tries many spots on all of them.
    const auto pixel = _camera.GetView().ToScreen(collider->GetBounds().Center());
    if (!IsOnScreen(pixel)) return "it is not on the screen";
    if (auto* control = _userInterface.FindAt(pixel)) return "covered by " + control->GetObject().Path();
    if (auto* other = _mapInput.FindTapped(pixel)) return "covered by " + other->Path();
    return "the map takes no taps there";
}

}  // namespace Game::Bot
