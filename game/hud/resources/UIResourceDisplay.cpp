/*
 * Shows a counter for each visible resource of the level, counts it smoothly to its new value, and
 * flashes it when an order lacks that resource. `UIResourceDisplay` builds the slots from the
 * level settings and starts each one with `Show` when its picture arrives. From then on a slot
 * follows the signals by itself: they update `_realValue`, and `Update` draws `_currentValue`
 * towards it. The flash handle `_flash` is shared by the warning and by the endless highlight, so
 * that one can give way to the other.
 */
#include "game/hud/resources/UIResourceDisplay.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/IUIIconLocator.h"
#include "game/level/TaskSignals.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

using Engine::Color;
using Entities::EResourceType;
using Managers::LevelSettingsManager::LevelSettingsInitializedSignal;

BRENNVALE_COMPONENT(UIResourceDisplaySlot, Engine::Component);
BRENNVALE_COMPONENT(UIResourceDisplay, Engine::Component);

namespace {

// The share of the remaining distance covered per second, before the cap in Update.
constexpr float lerpSpeed = 10;
// Later on players know where to look.
constexpr int lastLevelWithArrow = 9;
constexpr Color alarm{1, 0.5f, 0.5f, 1};
constexpr Color white{1, 1, 1, 1};

}  // namespace

// ---- One counter

void UIResourceDisplaySlot::Construct(Level::IResourceManager& resourceManager, Engine::SignalBus& signalBus,
                                      Engine::TweenRunner& tweens, const Engine::Clock& clock,
                                      const Managers::LevelSettingsManager::PlayedLevel& level) {
    _resourceManager = &resourceManager;
    _signalBus = &signalBus;
    _tweens = &tweens;
    _clock = &clock;
    _level = &level;
}

void UIResourceDisplaySlot::Fields(Engine::FieldVisitor& visit) {
    visit("Icon", _icon)("Arrow", _arrow)("Background", _background)("Count", _count);
}

// Until this is called the slot listens to no signals. It starts at the true count, so nothing
// counts up from zero at the beginning.
void UIResourceDisplaySlot::Show(EResourceType type, Engine::SpritePtr icon) {
    _type = type;
    _icon->SetSprite(std::move(icon));
    _arrow->SetEnabled(false);
    _realValue = _resourceManager->GetResourceCount(type);
    _currentValue = static_cast<float>(_realValue);
    _count->SetText(std::to_string(_realValue));
    _signalBus->Subscribe<Level::ResourceChangedSignal>(this, &UIResourceDisplaySlot::OnResourceChanged);
    _signalBus->Subscribe<Level::TaskCreationFailedNotEnoughResourcesSignal>(
        this, &UIResourceDisplaySlot::OnNotEnough);
}

void UIResourceDisplaySlot::Update() {
    // Compares what the label reads, not the exact value: at 9.6 of 10 it already shows 10 and the
    // counting ends.
    if (static_cast<int>(std::nearbyint(_currentValue)) == _realValue) return;
    // A frame of 0.02 s gives 0.2, so from 0 to 100 the value goes to 20, then 36. Without the cap
    // a frame of 0.2 s would give 2 and overshoot the target.
    float step = std::min(static_cast<float>(_clock->DeltaTime()) * lerpSpeed, 1.0f);
    _currentValue += (static_cast<float>(_realValue) - _currentValue) * step;
    _count->SetText(std::to_string(static_cast<int>(std::nearbyint(_currentValue))));
}

void UIResourceDisplaySlot::OnResourceChanged() {
    // The handler takes no resource type, so every slot asks for its own count and stops if that
    // is the same.
    int now = _resourceManager->GetResourceCount(_type);
    if (now == _realValue) return;
    _realValue = now;
    auto& text = _count->GetTransform();
    // Changes in quick succession share one punch instead of piling up.
    if (!_tweens->IsTweening(&text)) _tweens->Play(PunchScale(text, {0.1f, 0.1f}, 0.5));
}

void UIResourceDisplaySlot::OnNotEnough(const Level::TaskCreationFailedNotEnoughResourcesSignal& signal) {
    auto missing = _resourceManager->GetNotEnoughResources(signal.Stacks);
    // The signal lists the whole price; only slots whose resource really falls short go on.
    if (std::ranges::find(missing, _type, &Level::ResourceStack::ResourceType) == missing.end()) return;
    // A running flash is left alone, so a refusal cannot cut the endless one of VisibleSlot down
    // to two loops.
    if (!_flash.IsRunning()) Flash(2);
    // Level index 9 still gets the arrow, 10 does not.
    if (_level->Index <= lastLevelWithArrow) ShakeArrow();
}

// One loop takes 0.25 + 0.25 = 0.5 s and ends in white, so a refusal flashes for one second.
void UIResourceDisplaySlot::Flash(int loops) {
    Engine::Sequence flash(GetLifetime().GetToken());
    flash.Append(ColorTo(*_background, alarm, 0.25)).Append(ColorTo(*_background, white, 0.25));
    flash.Loops(loops);
    _flash = _tweens->Play(flash);
}

void UIResourceDisplaySlot::ShakeArrow() {
    // The enabled arrow doubles as the sign that it is shaking. A second shake begun halfway would
    // take the current position for home and leave the arrow displaced.
    if (_arrow->IsEnabled()) return;
    _arrow->SetEnabled(true);
    auto& arrow = _arrow->GetTransform();
    auto home = arrow.LocalPosition();
    auto away = home + Engine::Vec3{15, -15, 0};
    Engine::Sequence shake(GetLifetime().GetToken());
    // Four trips of 0.25 s make one second. The last move ends at home, where the next shake will
    // read its start.
    for (int i = 0; i < 4; ++i)
        shake.Append(MoveLocalTo(arrow, away, 0.125)).Append(MoveLocalTo(arrow, home, 0.125));
    shake.AppendCallback([this] { _arrow->SetEnabled(false); });
    _tweens->Play(shake);
}

void UIResourceDisplaySlot::VisibleSlot() {
    // Stops a short flash first; otherwise its handle would be overwritten and two flashes would
    // colour the same background.
    UnvisibleSlot();
    Flash(Engine::Tween::endless);
}

void UIResourceDisplaySlot::UnvisibleSlot() {
    _flash.Kill();
    // A killed flash may stop between the two colours.
    _background->SetColor(white);
}

// ---- All of them

void UIResourceDisplay::Construct(Managers::LevelSettingsManager::LevelSettingsManager& levelSettings,
                                  Engine::SignalBus& signalBus, IUIIconLocator& iconLocator,
                                  const Level::IGoalDisplay& goals) {
    _levelSettings = &levelSettings;
    _signalBus = &signalBus;
    _iconLocator = &iconLocator;
    _goals = &goals;
}

void UIResourceDisplay::Start() {
    _signalBus->Subscribe<LevelSettingsInitializedSignal>(this,
                                                          &UIResourceDisplay::OnLevelSettingsInitialized);
    // The settings may have been ready before this subscribed, and then the slots are built at
    // once.
    if (_levelSettings->IsInitialized()) OnLevelSettingsInitialized();
}

void UIResourceDisplay::OnLevelSettingsInitialized() {
    // The settings may arrive again, so the old slots go before new ones are made.
    for (auto* slot : _slots) slot->GetObject().Destroy();
    _slots.clear();
    for (auto type : _levelSettings->GetLevelSettings().VisibleResourceTypes) {
        // It has no slot here; GetResourceIconPosition asks the goal display for its place
        // instead.
        if (type == EResourceType::HardGem) continue;
        // In the order of the settings, whenever their pictures come.
        auto& object = GetObject().GetWorld().Instantiate(*_slotPrefab, {.parent = &GetObject()});
        auto* slot = object.Find<UIResourceDisplaySlot>();
        _slots.push_back(slot);
        // The callback keeps a bare pointer to the slot, so the request carries the token of the
        // slot's own lifetime.
        _iconLocator->GetResourceIconAsync(type, slot->GetLifetime().GetToken(),
                                           [slot, type](auto icon) { slot->Show(type, std::move(icon)); });
    }
}

// Null if no slot has this type.
UIResourceDisplaySlot* UIResourceDisplay::GetResourceIcon(EResourceType type) const {
    auto found = std::ranges::find(_slots, type, &UIResourceDisplaySlot::GetResourceType);
    return found == _slots.end() ? nullptr : *found;
}

Engine::Vec3 UIResourceDisplay::GetResourceIconPosition(EResourceType type) const {
    if (type == EResourceType::HardGem) return _goals->GetGoalIconPosition("HardGem");
    auto* slot = GetResourceIcon(type);
    // Without a slot the answer is the origin, which a caller cannot tell from a real position
    // there.
    return slot ? slot->GetTransform().Position() : Engine::Vec3{0, 0, 0};
}

}  // namespace Game::UI
