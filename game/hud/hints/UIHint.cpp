/*
 * Draws one hint as a bubble with rows or as a plain picture, and moves it to the side of its
 * object where it fits on the screen. The type decides both: its kind picks the way of drawing,
 * and the side flags added by `MoveTo` pick the sprite. Objects are pooled, so `Spawned` sets up
 * type, place and transparency anew and `Despawned` gives the rows back. Whoever adds rows later
 * must call `FitToScreen` again, as the size has changed.
 */
#include "game/hud/hints/UIHint.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/LayoutGroup.h"
#include "engine/ui/RectTransform.h"
#include "game/hud/hints/HintSprites.h"
#include "game/level/KeepInView.h"

namespace Game::UI {

using namespace Level;
using enum UIHintType;

BRENNVALE_COMPONENT(UIHint, Engine::Component);

namespace {

// SetImage tests for these to choose ShowBubble; other types are drawn by ShowIcon.
constexpr auto bubbles = Give | Require | ErrorNoResources;
// Of the screen: where the panels along its edge end.
constexpr float leftLimit = 0.125f;

}  // namespace

void UIHint::Construct(const HintSprites& sprites, UIHintRow::Pool& rows, Engine::TweenRunner& tweens,
                       const Engine::Clock& clock) {
    _sprites = &sprites;
    _rowPool = &rows;
    _tweens = &tweens;
    _clock = &clock;
}

void UIHint::Fields(Engine::FieldVisitor& visit) {
    visit("Group", _group)("Background", _background)("Tip", _tip)("Body", _body);
}

void UIHint::Awake() {
    _rect = GetObject().Find<Engine::RectTransform>();
}

void UIHint::Spawned(IHintProvider* provider, UIHintType type) {
    // Set first, because FitToScreen does nothing without a provider and MoveTo asks it for the
    // new place.
    _provider = provider;
    _group->SetAlpha(0);
    // Replaces the whole type, so side flags from an earlier use are gone.
    SetType(type);
    SetPosition(provider->GetHintPosition(EHintPositionType::Up));
    FitToScreen();
}

void UIHint::Despawned() {
    ClearRows();
    _group->SetAlpha(0);
    _provider = nullptr;
}

// ---- What it says

UIHint& UIHint::SetType(UIHintType type) {
    _type = type;
    SetImage();
    return *this;
}

UIHint& UIHint::SetPosition(const Engine::Vec3& position) {
    GetTransform().SetPosition2D(position);
    return *this;
}

UIHintRow& UIHint::NewRow() {
    auto& row = _rowPool->Spawn();
    row.GetObject().SetParent(&GetObject(), false);
    // A row from the pool may have had another place among its siblings; rows must stand in the
    // order they were added.
    row.GetObject().SetAsLastSibling();
    _rows.push_back(&row);
    return row;
}

void UIHint::ClearRows() {
    for (auto* row : _rows) _rowPool->Despawn(*row);
    _rows.clear();
}

void UIHint::SetImage() {
    auto sprite = _sprites->Find(_type);
    // What is shown stays where there is nothing better.
    if (!sprite) return;
    HasFlag(_type, bubbles) ? ShowBubble(sprite) : ShowIcon(sprite);
    // Set for full size too, since a reused hint may still have the scale 0.5.
    float size = HasFlag(_type, ErrorNoPathHome) ? 0.5f : 1;
    GetTransform().SetLocalScale({size, size});
}

void UIHint::ShowBubble(const Engine::SpritePtr& sprite) {
    // ShowBubble and ShowIcon each undo what the other switched on, as one object may serve as
    // both.
    _body->GetObject().SetActive(false);
    _background->SetSprite(sprite);
    _background->SetEnabled(true);
    _tip->GetObject().SetActive(true);
    if (auto tip = _sprites->FindTip(_type)) {
        _tip->SetSprite(tip);
        // Its point is where the whole bubble points.
        auto* rect = _tip->GetObject().Find<Engine::RectTransform>();
        // Both anchors at the bubble's pivot keep the tip there at any size: with a pivot of (0.5,
        // 0) it sits at the middle of the lower edge.
        rect->SetAnchors(sprite->pivot, sprite->pivot);
        rect->SetPivot(tip->pivot);
        rect->SetAnchoredPosition({0, 0});
    }
    auto& border = sprite->border;
    // The margins equal the sprite's border, which keeps the rows inside the frame.
    GetObject().Find<Engine::LayoutGroup>()->SetMargins(
        {border.left, border.right, border.top, border.bottom});
    SetPivot(sprite->pivot);
}

void UIHint::ShowIcon(const Engine::SpritePtr& sprite) {
    _background->SetEnabled(false);
    _tip->GetObject().SetActive(false);
    _body->GetObject().SetActive(true);
    _body->SetSprite(sprite);
    GetObject().Find<Engine::LayoutGroup>()->SetMargins({});
    SetPivot(sprite->pivot);
}

void UIHint::SetPivot(Engine::Vec2 pivot) {
    _rect->SetPivot(pivot);
    _rect->RebuildLayout();
}

// ---- Where it stands

void UIHint::FitToScreen() {
    auto* canvas = _rect->GetCanvas();
    if (!canvas || !_provider) return;
    // Rows may have been added since the last layout, and the bounds must include them.
    _rect->RebuildLayout();
    const auto bounds = _rect->GetWorldBounds();
    const auto view = canvas->GetWorldBounds();
    // In a view from x = 0 to 16 the limit is 0 + 0.125 * 16 = 2.
    const float left = view.min.x + leftLimit * view.Size().x;
    const float top = view.min.y + topOfMap * view.Size().y;
    // The tests share the bounds measured before any move. A hint too high and too far left gets
    // Down, then Right: it keeps both flags and stands at the Right anchor.
    if (bounds.max.y > top) MoveTo(Down, EHintPositionType::Down);
    if (bounds.min.x < left) MoveTo(Right, EHintPositionType::Right);
    if (bounds.max.x > view.max.x) MoveTo(Left, EHintPositionType::Left);
    KeepInView(*_rect);
}

void UIHint::MoveTo(UIHintType side, EHintPositionType anchor) {
    // Sides are only added here; they stay until SetType is given a type without them.
    SetType(_type | side);
    SetPosition(_provider->GetHintPosition(anchor));
}

// ---- How it comes and goes

void UIHint::FadeIn() {
    _group->SetAlpha(0);
    _tweens->CompleteAll(_group.Get());
    // With a frame of 0.02 s the fade starts after 0.12 s and takes 0.3 s.
    _tweens->Play(FadeTo(*_group, 1, 0.3).Delay(_clock->DeltaTime() + 0.1));
}

void UIHint::Fade(double seconds, std::function<void()> callback) {
    // The callback of a fade cut short must still run, because UIHintManager returns the hint to
    // the pool in it.
    _tweens->CompleteAll(_group.Get());
    _tweens->Play(FadeTo(*_group, 0, seconds).OnComplete(std::move(callback)));
}

}  // namespace Game::UI
