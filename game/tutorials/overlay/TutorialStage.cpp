/*
 * Lays out one tutorial step over the level. Show picks a layout from the step's state, or from
 * the bonus slot if it gets one; the layout opens the hole, may add hands and rings, and puts the
 * chief on the free side. Clear takes all this back and has to run before the next Show, because
 * spawned rings, the time bar's copy and the clock's old place stay in members until then. In
 * between, Brighten, WarnOfMiss and SetDragging change what is already laid out.
 */
#include "game/tutorials/overlay/TutorialStage.h"

#include <algorithm>
#include <cmath>
#include <glm/geometric.hpp>
#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/Camera.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/CameraManager.h"
#include "game/hud/time/UITimeDisplay.h"
#include "game/tutorials/overlay/Hole.h"

namespace Game::UI {

using Engine::Vec2;
using Engine::Vec3;
using Level::Bounds;

BRENNVALE_COMPONENT(TutorialStage, Engine::Component);

namespace {

constexpr float slotRadius = 1.6f;
constexpr Vec2 timeBarRadii{6.5f, 2};
constexpr float starRadius = 1;
constexpr Vec3 detailSize{0.8f, 0.8f, 0};
// Below this part of the screen the chief would stand in the way.
constexpr float lowPart = 0.42f;
// Right of this part of the screen there is no room for a hand on the right.
constexpr float rightEdge = 0.78f;

// A target that is gone gives an empty box at the origin, so the layouts need no check of their
// own. One without IBounds gets a box of size 1 each way, centred one unit above its position.
Bounds BoundsOf(const Engine::Weak<Engine::Object>& target) {
    if (!target) return {{0, 0, 0}, {0, 0, 0}};
    if (auto* bounds = target->Find<Level::IBounds>()) return bounds->GetBounds();
    return {target->GetTransform().Position() + Vec3(0, 1, 0), {1, 1, 1}};
}

// The root makes the radius grow more slowly than the object: a size of (1, 1, 1) gives about
// 1.32, and four times that size only 2.63.
float RadiusOf(const Bounds& bounds) {
    return std::sqrt(glm::length(bounds.Size));
}

}  // namespace

void TutorialStage::Construct(const Managers::CameraManager::InterfaceCamera& interfaceCamera,
                              TutorialStroke::Pool& strokes, TutorialTimebar::Pool& timebars,
                              UITimeDisplay& timeDisplay) {
    _interfaceCamera = &interfaceCamera;
    _strokePool = &strokes;
    _timebarPool = &timebars;
    _timeDisplay = &timeDisplay;
}

void TutorialStage::Fields(Engine::FieldVisitor& visit) {
    visit("Hole", _hole)("Arrow", _arrow)("Arrow2", _arrow2)("Content", _content)("Label", _label)(
        "BonusBlockedLayer", _bonusBlockedLayer);
}

// PlaceContent overwrites the anchored position and mirrors this one, so it has to be kept before
// the first step is placed.
void TutorialStage::Awake() {
    _contentHome = _content->GetAnchoredPosition();
}

void TutorialStage::Show(const TutorialStep& step, const Engine::Object* slot) {
    // Set before any layout runs, since Aim and AddStroke read it and do nothing without it.
    _asksForTouch = TutorialRules::Of(step.State).AsksForTouch;
    // A slot goes before the state, which is why the switch has no case for bonus steps.
    if (slot) return ShowSlot(*slot);
    switch (step.State) {
        case ETutorialState::TimeBar:
            return ShowTimeBar();
        case ETutorialState::Star:
            return ShowStar();
        case ETutorialState::Goal:
        case ETutorialState::Resource:
        case ETutorialState::GoalAnyClick:
            return ShowWithPlace(step);
        case ETutorialState::TwoObjectTargetClick:
        case ETutorialState::TwoObjectAnyClick:
        case ETutorialState::DragAndDrop:
            return ShowTwo(step);
        default:
            return ShowOne(step);
    }
}

void TutorialStage::ShowOne(const TutorialStep& step) {
    // A detail replaces the target's bounds altogether; its fixed size gives a radius of about
    // 1.06.
    const auto bounds = step.Detail ? Level::Bounds{*step.Detail, detailSize} : BoundsOf(step.Target);
    const float radius = RadiusOf(bounds);
    _hole->Show(bounds.Center, Vec2(radius));
    AddStroke(bounds.Center, radius);
    Aim(*_arrow, bounds, step.Arrow);
    PlaceContent(bounds.Center);
}

void TutorialStage::ShowWithPlace(const TutorialStep& step) {
    const auto bounds = BoundsOf(step.Target);
    const bool isWide = step.State != ETutorialState::GoalAnyClick;
    // Goal and Resource get more room: a radius of 1.32 becomes 1.97, for the openings and the
    // ring alike.
    const float radius = RadiusOf(bounds) * (isWide ? 1.5f : 1.0f);
    _hole->Show(bounds.Center, step.Place, Vec2(radius));
    // Of the states that come here only Goal asks for a touch, so the other two get neither ring
    // nor hands from these calls.
    AddStroke(bounds.Center, radius);
    Aim(*_arrow, bounds, step.Arrow);
    // From below, so that its figures can be read.
    Aim(*_arrow2, {step.Place, {0, 1, 0}}, EArrowType::Down);
    // Only the x of the lower point may be flipped below, and only for the chief. With the lower
    // at x 3 and the higher at x 2, he is placed as if the step were at x -3, while the hole and
    // hands stay where they are.
    Vec2 lower = bounds.Center, higher = step.Place;
    if (lower.y > higher.y) std::swap(lower, higher);
    // Up there he would hide the higher one if it is on the same side.
    if (IsLow(lower) && lower.x * higher.x > 0) lower.x = -lower.x;
    PlaceContent(lower);
}

void TutorialStage::ShowTwo(const TutorialStep& step) {
    const auto bounds = BoundsOf(step.Target);
    const float radius = RadiusOf(bounds);
    // Kept beyond this call because SetDragging aims the second hand again without having the
    // step.
    _secondBounds = BoundsOf(step.SecondTarget);
    _secondArrow = step.SecondArrow;
    // The first target's radius serves both openings.
    _hole->Show(bounds.Center, _secondBounds.Center, Vec2(radius));
    Aim(*_arrow, bounds, step.Arrow);
    Aim(*_arrow2, _secondBounds, _secondArrow);
    // DragAndDrop has hands but no rings, so WarnOfMiss changes nothing there. TwoObjectAnyClick
    // has neither.
    if (step.State == ETutorialState::TwoObjectTargetClick) {
        AddStroke(bounds.Center, radius);
        AddStroke(_secondBounds.Center, radius);
    }
    PlaceContent(bounds.Center.y < _secondBounds.Center.y ? bounds.Center : _secondBounds.Center);
}

void TutorialStage::ShowTimeBar() {
    _hole->Show({0, 0}, timeBarRadii);
    // Its copy is the only clock meanwhile.
    _timeDisplay->GetObject().SetActive(false);
    // The pointer also tells Clear that the clock was switched off and has to come back.
    _timebar = &_timebarPool->Spawn();
    PlaceContent({0, 0});
}

void TutorialStage::ShowStar() {
    auto& display = _timeDisplay->GetTransform();
    // Saved before the move overwrites it. The star's position is asked for after the move, so
    // that the opening fits the new place.
    _timeDisplayHome = display.Position();
    display.SetPosition2D({_timeDisplayHome->x, 0});
    const auto star = _timeDisplay->GetGoldStarPosition();
    _hole->Show(star, Vec2(starRadius));
    PlaceContent(star);
}

void TutorialStage::ShowSlot(const Engine::Object& slot) {
    const auto place = slot.GetTransform().Position();
    _hole->Show(place, Vec2(slotRadius));
    AddStroke(place, slotRadius);
    Aim(*_arrow, {place, {1, 1, 0}}, EArrowType::Up);
    // Only this layout takes the layer away; Clear puts it back for the others.
    _bonusBlockedLayer->SetActive(false);
    PlaceContent(place);
}

// A centre at 0.8 of the screen's width lies beyond rightEdge, so the hand is told to keep off the
// right.
void TutorialStage::Aim(ArrowTutorial& arrow, const Bounds& bounds, EArrowType type) {
    if (!_asksForTouch) return;
    const auto part = _interfaceCamera->GetView().GetViewCamera().ToViewport(Vec2(bounds.Center));
    arrow.Play(bounds, type, part.x > rightEdge);
}

void TutorialStage::AddStroke(const Vec3& place, float radius) {
    if (!_asksForTouch) return;
    _tutorialStrokes.push_back(&_strokePool->Spawn(place, radius));
}

bool TutorialStage::IsLow(Vec2 place) const {
    return _interfaceCamera->GetView().GetViewCamera().ToViewport(place).y < lowPart;
}

// For a point at (0.7, 0.3) of the screen, the content is mirrored because 0.7 is right of the
// middle, and its home y is negated because 0.3 is below lowPart. At exactly 0.5 it is not
// mirrored.
void TutorialStage::PlaceContent(Vec2 lowest) {
    const auto part = _interfaceCamera->GetView().GetViewCamera().ToViewport(lowest);
    // The label turns back, so that it still reads from left to right.
    const Vec2 side{part.x > 0.5f ? -1 : 1, 1};
    _content->GetTransform().SetLocalScale(side);
    _label->GetTransform().SetLocalScale(side);
    _content->SetAnchoredPosition({_contentHome.x, IsLow(lowest) ? -_contentHome.y : _contentHome.y});
    _content->GetObject().SetActive(true);
}

void TutorialStage::Clear() {
    // The members are emptied as they are read, so a second Clear returns nothing to the pools
    // twice.
    for (auto* stroke : std::exchange(_tutorialStrokes, {})) _strokePool->Despawn(*stroke);
    if (auto* timebar = std::exchange(_timebar, nullptr)) {
        _timebarPool->Despawn(*timebar);
        _timeDisplay->GetObject().SetActive(true);
    }
    if (_timeDisplayHome)
        _timeDisplay->GetTransform().SetPosition(*std::exchange(_timeDisplayHome, std::nullopt));
    // Brighten or a drag may have left the hole switched off.
    _hole->GetObject().SetActive(true);
    _bonusBlockedLayer->SetActive(true);
    _arrow->Stop();
    _arrow2->Stop();
}

void TutorialStage::Brighten() {
    _hole->GetObject().SetActive(false);
}

void TutorialStage::WarnOfMiss() {
    for (auto* stroke : _tutorialStrokes) stroke->NextState();
}

void TutorialStage::SetDragging(bool isDragging) {
    // The hole's own state remembers whether a drag is shown. TutorialWindow calls this with false
    // on every frame without a drag, and without the check the second hand would start anew each
    // time.
    if (_hole->GetObject().IsActiveSelf() == !isDragging) return;
    _hole->GetObject().SetActive(!isDragging);
    if (isDragging) {
        _arrow2->Stop();
    } else {
        Aim(*_arrow2, _secondBounds, _secondArrow);
    }
}

}  // namespace Game::UI
