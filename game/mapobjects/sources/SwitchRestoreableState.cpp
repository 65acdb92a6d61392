/*
 * Runs a source that gives one of several resources. A tap or a hammer hit takes the stage from
 * Ready to WaitingCommand and announces the choice by signal. OnClick moves it on to Waiting, then
 * finishes at once for a hammer hit or pushes a task for a worker. Finishing starts the restoring,
 * and the drop is filtered by the chosen type. A cancelled choice or a removed task leads back to
 * Ready.
 */
#include "game/mapobjects/sources/SwitchRestoreableState.h"

#include <algorithm>

#include "game/level/ITaskManager.h"
#include "game/level/TaskSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SwitchRestoreableState, RestoreableState);

void SwitchRestoreableState::Enter() {
    RestoreableState::Enter();
    auto& signals = Services().signals;
    signals.Subscribe<TaskRemovedSignal>(this, &SwitchRestoreableState::OnTaskRemoved);
    signals.Subscribe<StartBonusSignal>(this, &SwitchRestoreableState::OnStartBonus);
    signals.Subscribe<StopBonusSignal>(this, &SwitchRestoreableState::OnStopBonus);
    signals.Subscribe<CancelBonusSignal>(this, &SwitchRestoreableState::OnCancelBonus);
}

void SwitchRestoreableState::Exit() {
    RestoreableState::Exit();
    auto& signals = Services().signals;
    signals.TryUnsubscribe<TaskRemovedSignal>(this, &SwitchRestoreableState::OnTaskRemoved);
    signals.TryUnsubscribe<StartBonusSignal>(this, &SwitchRestoreableState::OnStartBonus);
    signals.TryUnsubscribe<StopBonusSignal>(this, &SwitchRestoreableState::OnStopBonus);
    signals.TryUnsubscribe<CancelBonusSignal>(this, &SwitchRestoreableState::OnCancelBonus);
}

// ---- The choice

bool SwitchRestoreableState::HandleTap() {
    // Asks BaseState, because its own IsInteractable also wants Ready, and Tap checks that itself.
    // The result is true even when no choice opens.
    if (BaseState::IsInteractable() && _taskManager->CheckAbilityCreateTask(Owner())) Tap();
    return true;
}

void SwitchRestoreableState::Tap() {
    if (!IsReady()) return;
    SetStage(EState::WaitingCommand);
    Services().signals.TryFire(ResourcesSelectingSignal{*this});
}

void SwitchRestoreableState::CloseChoice() {
    Services().signals.TryFire(ResourcesSelectedSignal{*this});
}

void SwitchRestoreableState::OnClick(EResourceType type) {
    if (Stage() != EState::WaitingCommand) return;
    // Has to come before the bonus branch below: OnInteractionFinished returns at once in any
    // stage but Waiting.
    SetStage(EState::Waiting);
    _currentType = type;
    CloseChoice();
    // Both values are cleared as they are read, so the next choice goes to a worker again unless
    // the hammer hits anew.
    if (std::exchange(_isApplyBonus, false)) {
        OnInteractionFinished(std::exchange(_multiplierBonus, 1));
    } else if (!BaseState::IsInteractable() || !_taskManager->TryPushTask(Owner(), false)) {
        // Ice may have come while the player was choosing.
        SetStage(EState::Ready);
    }
}

void SwitchRestoreableState::OnCancel() {
    if (Stage() == EState::WaitingCommand) SetStage(EState::Ready);
    CloseChoice();
}

void SwitchRestoreableState::SetReady(bool isSilently) {
    RestoreableState::SetReady(isSilently);
    CloseChoice();
}

void SwitchRestoreableState::OnTaskRemoved(const TaskRemovedSignal& signal) {
    // The signal may be about another object's task. Stages other than Waiting are left alone, so
    // a source that already restores is not made ready early.
    bool isOurs = Engine::IsSameObject(signal.Task->GetTarget(), Owner());
    if (isOurs && Stage() == EState::Waiting) SetStage(EState::Ready);
}

void SwitchRestoreableState::OnBonusChanged(BonusType type) {
    // A choice that the hammer itself opened stays open. One opened by a tap is dropped when the
    // hammer starts, stops or is cancelled.
    if (type != BonusType::MultifunctionalHammer || _isApplyBonus) return;
    if (Stage() == EState::WaitingCommand) SetReady(true);
}

void SwitchRestoreableState::ApplyHammerBonus(float multiplier) {
    // Set before Tap, so that OnClick and OnBonusChanged already find the flag when the choice is
    // announced.
    _isApplyBonus = true;
    _multiplierBonus = static_cast<int>(multiplier);
    Tap();
}

// ---- What it gives

void SwitchRestoreableState::OnInteractionFinished(int) {
    if (Stage() != EState::Waiting) return;
    SetInteraction(false);
    Play(Sounds().Finish);
    SetRestore();
}

DropResources SwitchRestoreableState::GetDropResources() const {
    auto load = RestoreableState::GetDropResources();
    // Works on a local copy. With Food chosen, a Food stack stays and stacks of other types go.
    std::erase_if(load.ResourceStacks, [this](auto& stack) { return stack.ResourceType != _currentType; });
    return load;
}

void SwitchRestoreableState::AddGiveRow(IHint& hint, const ResourceStacks& resources) const {
    hint.AddRow(UIRowDefinitionSlash{"", resources});
}

}  // namespace Game::MapObjects
