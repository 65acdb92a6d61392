/*
 * Turns raw touches, wheel and typing into calls on handler components. `Process` takes touches
 * first, then the wheel, then what was typed. A finger keeps the targets found when it was pressed
 * until it is released, wherever it moves meanwhile; `Move` may turn the press into a drag, which
 * gives up the click. Targets are weak references and all calls go through `Send`, because a
 * handler may destroy the object it belongs to.
 */
#include "engine/ui/UiInput.h"

#include <algorithm>

#include "engine/base/Guard.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/CanvasStack.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

namespace {

// How far a finger may tremble before it drags, in parts of the screen's width.
constexpr float dragThreshold = 0.02f;

// The nearest object upwards with a component that listens.
template <class Handler>
Weak<Object> FindHandler(Object* from) {
    // The search starts with the object itself. Disabled components are passed over, so a parent
    // may answer instead.
    for (auto* object = from; object; object = object->Parent()) {
        for (auto& component : object->Components()) {
            if (component->IsEnabled() && dynamic_cast<Handler*>(component.get())) return Weak(*object);
        }
    }
    return nullptr;
}

template <class Handler, class Call>
void Send(const Weak<Object>& target, const Call& call) {
    // The target and the number of components are looked at anew in each round, since the call
    // before may have destroyed the object or changed its components.
    for (std::size_t i = 0; target && i < target->Components().size(); ++i) {
        auto& component = *target->Components()[i];
        auto* handler = dynamic_cast<Handler*>(&component);
        if (!handler || !component.IsEnabled()) continue;
        RunGuarded([&] { call(*handler); },
                   [&] { return target ? target->Path() : "A control that is gone"; });
    }
}

bool IsWithin(const Object* object, const Weak<Object>& outer) {
    return object && outer && (object == outer.Get() || object->IsBelow(*outer.Get()));
}

}  // namespace

UiInput::UiInput(CanvasStack& canvases, const Screen& screen) : _canvases(canvases), _screen(screen) {}

// ---- What lies where

Graphic* UiInput::FindAt(Vec2 position) const {
    const auto& canvases = _canvases.GetSorted();
    // Goes from the last canvas to the first, as the frontmost stands at the end.
    for (auto canvas = canvases.rbegin(); canvas != canvases.rend(); ++canvas) {
        if (auto* found = (*canvas)->FindAt((*canvas)->FromScreen(position))) return found;
    }
    return nullptr;
}

Object* UiInput::ObjectAt(Vec2 position) const {
    auto* graphic = FindAt(position);
    return graphic ? &graphic->GetObject() : nullptr;
}

Vec2 UiInput::CenterOf(const RectTransform& rect) {
    const Vec2 center = rect.GetTransform().World().Point(rect.GetLocalRect().Center());
    auto* canvas = rect.GetCanvas();
    return canvas ? canvas->ToScreen(center) : center;
}

// ---- Fingers

void UiInput::Process(const PlatformEvents& events) {
    // Touches come before typing, so that text of the same frame reaches the field that a tap has
    // just given the focus.
    for (const Touch& touch : events.touches) Handle(touch);
    if (events.wheel != 0) {
        Send<IWheelHandler>(FindHandler<IWheelHandler>(ObjectAt(events.wheelPosition)),
                            [&](IWheelHandler& handler) { handler.OnWheel(events.wheel); });
    }
    for (const auto& typed : events.typed) {
        // `_focus` is read for each entry: if a key moves the focus, what follows goes to the new
        // place.
        Send<IFocusHandler>(_focus, [&](IFocusHandler& handler) {
            const auto* key = std::get_if<Key>(&typed);
            key ? handler.OnKey(*key) : handler.OnText(std::get<std::string>(typed));
        });
    }
}

void UiInput::Handle(const Touch& touch) {
    auto finger = std::find_if(_fingers.begin(), _fingers.end(),
                               [&](auto& f) { return f.event.fingerId == touch.fingerId; });
    if (touch.phase == TouchPhase::Began) {
        if (finger == _fingers.end()) finger = _fingers.insert(finger, Finger());
        *finger = {};
        finger->event = {touch.fingerId, touch.position, {0, 0}, touch.position};
        return Press(*finger, ObjectAt(touch.position));
    }
    if (finger == _fingers.end()) return;
    // Has to be worked out before the old position is overwritten.
    finger->event.delta = touch.position - finger->event.position;
    finger->event.position = touch.position;
    if (touch.phase == TouchPhase::Moved || touch.phase == TouchPhase::Stationary) return Move(*finger);

    // Taken out of the list before any handler runs, so `Release` works on a finger of its own.
    // Only `Ended` can make a click; other phases that get here just let go.
    Finger released = std::move(*finger);
    _fingers.erase(finger);
    Release(released, touch.phase == TouchPhase::Ended);
}

void UiInput::Press(Finger& finger, Object* target) {
    // Such a press finds no targets and also leaves the focus where it is.
    if (target && CanvasGroup::IgnoresPresses(*target)) return;
    finger.pressed = FindHandler<IPointerHandler>(target);
    finger.clicked = FindHandler<IClickHandler>(target);
    finger.dragged = FindHandler<IDragHandler>(target);
    // Copies, so that the calls below do not depend on the finger's entry in the list.
    const PointerEvent event = finger.event;
    const Weak<Object> pressed = finger.pressed;
    // A press where nothing takes the focus passes null and so clears it. The focus changes before
    // `OnPointerDown` is called.
    SetFocus(FindHandler<IFocusHandler>(target).Get());
    Send<IPointerHandler>(pressed, [&](IPointerHandler& handler) { handler.OnPointerDown(event); });
}

void UiInput::Move(Finger& finger) {
    const PointerEvent event = finger.event;
    if (finger.isDragging) {
        // A finger that rests during a drag sends nothing.
        if (event.delta != Vec2(0))
            Send<IDragHandler>(finger.dragged, [&](IDragHandler& handler) { handler.OnDrag(event); });
        return;
    }
    const float way = glm::length(event.position - event.pressPosition);
    // On a screen 1000 pixels wide, a drag begins beyond 20 pixels from the place of the press.
    // Without a drag handler the finger stays a press however far it goes.
    if (finger.dragged && way > dragThreshold * _screen.size.x) return BeginDrag(finger);
    if (!finger.pressed) return;
    const bool wasInside = finger.isInside;
    // Coming back inside raises no event but is remembered, so leaving once more sends
    // `OnPointerExit` again.
    finger.isInside = IsWithin(ObjectAt(event.position), finger.pressed);
    if (wasInside && !finger.isInside)
        Send<IPointerHandler>(finger.pressed,
                              [&](IPointerHandler& handler) { handler.OnPointerExit(event); });
}

// What was pressed inside a list that moves now is let go without a click.
void UiInput::BeginDrag(Finger& finger) {
    const PointerEvent event = finger.event;
    finger.isDragging = true;
    // Emptied here, so that `Release` does not send a second `OnPointerUp`.
    const Weak<Object> pressed = std::exchange(finger.pressed, nullptr);
    const Weak<Object> dragged = finger.dragged;
    finger.clicked = nullptr;
    Send<IPointerHandler>(pressed, [&](IPointerHandler& handler) { handler.OnPointerUp(event); });
    Send<IDragHandler>(dragged, [&](IDragHandler& handler) { handler.OnDragBegin(event); });
}

void UiInput::Release(Finger& finger, bool isClick) {
    const PointerEvent& event = finger.event;
    if (finger.isDragging)
        Send<IDragHandler>(finger.dragged, [&](IDragHandler& handler) { handler.OnDragEnd(event); });
    // Decided before `OnPointerUp`, whose handler may move or hide what lies under the finger.
    // After a drag `clicked` is null, so there is no click.
    const bool isOnTarget = isClick && finger.clicked && IsWithin(ObjectAt(event.position), finger.clicked);
    Send<IPointerHandler>(finger.pressed, [&](IPointerHandler& handler) { handler.OnPointerUp(event); });
    if (isOnTarget)
        Send<IClickHandler>(finger.clicked, [&](IClickHandler& handler) { handler.OnPointerClick(event); });
}

bool UiInput::Click(Object& object) {
    const Weak<Object> target = FindHandler<IClickHandler>(&object);
    if (!target) return false;
    Send<IClickHandler>(target, [](IClickHandler& handler) { handler.OnPointerClick({}); });
    return true;
}

// ---- Focus

void UiInput::SetFocus(Object* object) {
    if (_focus == object) return;
    // The new focus is in place before the old one hears that it lost it.
    const Weak<Object> before = std::exchange(_focus, object ? Weak(*object) : Weak<Object>());
    Send<IFocusHandler>(before, [](IFocusHandler& handler) { handler.OnFocusLost(); });
    Send<IFocusHandler>(_focus, [](IFocusHandler& handler) { handler.OnFocus(); });
}

bool UiInput::WantsText() const {
    // An object that was switched off keeps the focus but asks for no text.
    if (!_focus || !_focus->IsActive()) return false;
    auto* handler = _focus->Find<IFocusHandler>();
    return handler && handler->WantsText();
}

}  // namespace Engine
