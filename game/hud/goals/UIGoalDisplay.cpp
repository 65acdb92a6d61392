/*
 * Shows the goals of the level, one slot each, and keeps their counts up to date. The display
 * creates a slot for each goal that exists at Start and for each one announced later, then asks
 * for the icon; only when that arrives does Show fill the slot and subscribe it to the goal
 * signals. Slots recognise their goal by address, while outside callers look them up by id.
 */
#include "game/hud/goals/UIGoalDisplay.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IUIIconLocator.h"
#include "game/rules/goals/GoalManager.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using Engine::MaterialProperty;

BRENNVALE_COMPONENT(UIGoalDisplaySlot, Engine::Component);
BRENNVALE_COMPONENT(UIGoalDisplay, Engine::Component);

// ---- One goal

void UIGoalDisplaySlot::Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens) {
    _signalBus = &signalBus;
    _tweens = &tweens;
}

void UIGoalDisplaySlot::Fields(Engine::FieldVisitor& visit) {
    visit("Icon", _icon)("MarkComplete", _markComplete)("CountBackground", _countBackground)("Count", _count);
}

void UIGoalDisplaySlot::Show(const Level::IGoal& goal, Engine::SpritePtr icon) {
    _goal = &goal;
    _id = goal.GetId();
    _iconName = goal.GetGoalIcon();
    _icon->SetSprite(std::move(icon));
    _markComplete->SetEnabled(false);
    // The count is read here rather than at creation, so progress made while the icon was loading
    // is included.
    ShowCount(goal);
    _signalBus->Subscribe<Level::GoalProgressUpdated>(this, &UIGoalDisplaySlot::OnGoalProgress);
    _signalBus->Subscribe<Level::GoalCompleteSignal>(this, &UIGoalDisplaySlot::OnGoalComplete);
}

void UIGoalDisplaySlot::ShowCount(const Level::IGoal& goal) {
    _count->SetText(std::to_string(goal.GetCurrentCount()));
}

void UIGoalDisplaySlot::OnGoalProgress(const Level::GoalProgressUpdated& signal) {
    // Each slot hears the progress of all goals and picks out its own.
    if (&signal.Goal == _goal) ShowCount(signal.Goal);
}

void UIGoalDisplaySlot::OnGoalComplete(const Level::GoalCompleteSignal& signal) {
    if (&signal.Goal != _goal) return;
    ShowCount(signal.Goal);
    ShowAsComplete();
}

void UIGoalDisplaySlot::ShowAsComplete() {
    _countBackground->SetEnabled(false);
    _count->SetEnabled(false);
    _markComplete->SetEnabled(true);
}

void UIGoalDisplaySlot::Highlighter() {
    // A second run would move the same material properties as the first, so a request during the
    // animation is dropped.
    if (_highlight.IsRunning()) return;
    auto& properties = _icon->GetProperties();
    // Back to the start, since the previous run left U at -0.2 and V at 0.5.
    properties.SetFloat(MaterialProperty::HighlightU, 1);
    properties.SetFloat(MaterialProperty::HighlightV, 1);
    Engine::Sequence band(GetLifetime().GetToken());
    // Over a length of 1 the visibility rises to 0.5 in the first half and falls to 0 in the
    // second, while U goes from 1 to -0.2 and V from 1 to 0.5. The band thus fades in and out as
    // it moves.
    band.Insert(0, MaterialTo(*_icon, MaterialProperty::HighlightVisibility, 0.5f, 0.5))
        .Insert(0.5, MaterialTo(*_icon, MaterialProperty::HighlightVisibility, 0, 0.5))
        .Insert(0, MaterialTo(*_icon, MaterialProperty::HighlightU, -0.2f, 1))
        .Insert(0, MaterialTo(*_icon, MaterialProperty::HighlightV, 0.5f, 1));
    _highlight = _tweens->Play(band);
}

// ---- All of them

void UIGoalDisplay::Construct(Managers::GoalManager::GoalManager& goalManager, Engine::SignalBus& signalBus,
                              IUIIconLocator& iconLocator) {
    _goalManager = &goalManager;
    _signalBus = &signalBus;
    _iconLocator = &iconLocator;
}

void UIGoalDisplay::Start() {
    _signalBus->Subscribe<Level::GoalCreatedSignal>(this, &UIGoalDisplay::OnGoalCreated);
    _signalBus->Subscribe<Managers::GameManager::HighlightGoalsSignal>(this, &UIGoalDisplay::HighlighterSlot);
    for (auto* goal : _goalManager->GetAllGoals()) CreateUIGoal(*goal);
}

void UIGoalDisplay::CreateUIGoal(const Level::IGoal& goal) {
    auto& object = GetObject().GetWorld().Instantiate(*_slotPrefab, {.parent = &GetObject()});
    auto* slot = object.Find<UIGoalDisplaySlot>();
    _slots.push_back(slot);
    // The slot's lifetime token guards the callback, which uses the slot. The goal is captured by
    // reference and has to live until the icon arrives.
    _iconLocator->GetGoalIconAsync(goal, slot->GetLifetime().GetToken(), [this, slot, &goal](auto icon) {
        slot->Show(goal, std::move(icon));
        // The goal may have been met before the slot listened for its completion, so this is
        // checked once here. It must follow Show, which switches the tick off.
        if (IsMet(goal)) slot->ShowAsComplete();
    });
}

bool UIGoalDisplay::IsMet(const Level::IGoal& goal) const {
    // Current goals are those still open: a goal missing from the list counts as met.
    const auto open = _goalManager->GetCurrentGoals();
    return std::ranges::find(open, &goal) == open.end();
}

void UIGoalDisplay::HighlighterSlot() {
    for (auto* slot : _slots) slot->Highlighter();
}

UIGoalDisplaySlot* UIGoalDisplay::FindSlot(const std::string& goalId) const {
    // The id is set in Show, so a slot is found only after its icon has arrived.
    auto found = std::ranges::find(_slots, goalId, &UIGoalDisplaySlot::GetId);
    return found == _slots.end() ? nullptr : *found;
}

Engine::Vec3 UIGoalDisplay::GetGoalIconPosition(const std::string& goalId) const {
    auto* slot = FindSlot(goalId);
    return slot ? slot->GetTransform().Position() : Engine::Vec3{0, 0, 0};
}

std::string UIGoalDisplay::GetGoalIcon(const std::string& goalId) const {
    auto* slot = FindSlot(goalId);
    return slot ? slot->GetIconName() : goalId;
}

}  // namespace Game::UI
