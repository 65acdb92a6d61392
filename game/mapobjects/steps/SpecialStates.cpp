/*
 * Three states that add an effect of their own to BaseState. GoalProviderState sends flying goal
 * pictures on entry, TotemState announces its effect by signal, and SwitchableState slides its
 * object away and puts it back. Both the pictures and the slide are tween sequences made with the
 * state's lifetime token.
 */
#include "game/mapobjects/steps/SpecialStates.h"

#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(GoalProviderState, BaseState);
BRENNVALE_COMPONENT(TotemState, BaseState);
BRENNVALE_COMPONENT(SwitchableState, BaseState);

// ---- GoalProviderState

void GoalProviderState::Construct(StateController& parentStateController, IFXFlyingGoalManager* flyingGoals) {
    _parentStateController = &parentStateController;
    _flyingGoals = flyingGoals;
}

int GoalProviderState::GetCount() const {
    auto* before = dynamic_cast<IBalanceSettingsProvider*>(_parentStateController->GetPreviousState(*this));
    auto* balance = before ? before->GetBalanceSettings() : nullptr;
    // Only the first Give stack counts. Without a previous state, its balance or a stack the count
    // is 0, and DropGoal plays an empty sequence.
    return balance && !balance->Give.empty() ? balance->Give.front().ResourceCount : 0;
}

void GoalProviderState::Enter() {
    BaseState::Enter();
    auto tag = _parentStateController->GetGoalTag();
    if (!tag.empty() && _flyingGoals) DropGoal(tag, GetCount());
}

void GoalProviderState::DropGoal(const std::string& goalTag, int count) {
    Engine::Sequence drops(GetLifetime().GetToken());
    for (int i = 0; i < count; ++i) {
        // Copies the tag, since the callbacks run after this method has returned. With a count of
        // 3 they come at 0, 0.25 and 0.5 seconds.
        drops.AppendCallback(
            [this, goalTag] { _flyingGoals->DropGoal(GetTransform().Position(), goalTag, [] {}); });
        drops.AppendInterval(0.25);
    }
    Services().tweens.Play(drops);
}

// ---- TotemState

void TotemState::Fields(Engine::FieldVisitor& visit) {
    BaseState::Fields(visit);
    visit("TotemType", _totemType);
}

void TotemState::Enter() {
    BaseState::Enter();
    auto* balance = GetBalanceSettings();
    if (balance) Services().signals.TryFire(TotemEffectStartedSignal{_totemType, balance->FloatParam0});
}

// ---- SwitchableState

void SwitchableState::Fields(Engine::FieldVisitor& visit) {
    BaseState::Fields(visit);
    visit("NextStatePosition", _nextStatePosition);
}

void SwitchableState::Enter() {
    // Taken on each entry: Moving and StopMoving put the object back here.
    _startPosition = GetTransform().Position();
}

void SwitchableState::Exit() {
    BaseState::Exit();
    StopMoving();
}

void SwitchableState::Moving() {
    // A second call during a slide must not start another one over it.
    if (_moving.IsRunning()) return;
    Engine::Sequence slide(GetLifetime().GetToken());
    // Slightly longer than the work, so that the jump back doesn't come before its end: 2 seconds
    // of work give a slide of 2.001.
    slide.Append(MoveTo(GetTransform(), _nextStatePosition, GetBalanceSettings()->InteractionTime + 0.001))
        .AppendCallback([this] { GetTransform().SetPosition(_startPosition); });
    _moving = Services().tweens.Play(slide);
}

void SwitchableState::StopMoving() {
    // Killed first, or the running slide could move the object away again.
    _moving.Kill();
    GetTransform().SetPosition(_startPosition);
}

}  // namespace Game::MapObjects
