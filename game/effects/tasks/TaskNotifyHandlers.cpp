/*
 * Turns task signals into calls on the player-notify component of map objects. A created task
 * reaches its target, a failed one reaches its target together with the reason, and a lack of
 * resources also reaches one object that could supply them. The handlers share no state, and
 * objects without the component are passed over.
 */
#include "game/effects/tasks/TaskNotifyHandlers.h"

#include <algorithm>

#include "engine/signals/SignalBus.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"

namespace Game::Effects {

using Level::ETaskFailedReason;
using Level::IInteractableTarget;
using Level::IPlayerNotifyController;

namespace {

// True if the target can be used now and offers at least one of the missing types. Amounts are not
// compared: an offer of 1 against 50 missing is enough.
bool Gives(const IInteractableTarget& target, const Level::ResourceStacks& missing) {
    auto* provider = target.GetObject().Find<Level::IResourceAttentionProvider>();
    if (!provider || !target.IsAvailable() || !target.IsInteractableOrWorking()) return false;
    auto given = provider->GetProvidedResourcesForAttention();
    return std::ranges::any_of(given, [&](auto& stack) {
        return std::ranges::find(missing, stack.ResourceType, &Level::ResourceStack::ResourceType) !=
               missing.end();
    });
}

// Counts entries, not amounts: one entry of 100 is cheaper than two entries of 1. Without a
// consumer the cost is 0, the lowest there is.
std::size_t CountCosts(const IInteractableTarget* target) {
    auto* consumer = target->GetObject().Find<Level::IResourceConsumer>();
    return consumer ? consumer->GetConsumedResources().size() : 0;
}

}  // namespace

void TaskStartNotifyHandler::Initialize() {
    _signalBus.Subscribe<Level::TaskCreatedSignal>(this, &TaskStartNotifyHandler::OnTaskCreated);
}

void TaskStartNotifyHandler::OnTaskCreated(const Level::TaskCreatedSignal& signal) {
    auto* target = signal.Task->GetTarget();
    auto* notified = target ? target->GetObject().Find<IPlayerNotifyController>() : nullptr;
    if (notified) notified->NotifyStartTask();
}

template <class Signal, ETaskFailedReason reason>
void TaskFailedNotifyHandler::OnFailed(const Signal& signal) {
    // The word template is needed since the type of TaskTarget depends on Signal; without it the <
    // would read as a comparison.
    auto* notified = signal.TaskTarget.GetObject().template Find<IPlayerNotifyController>();
    if (notified) notified->NotifyFailedTask(reason);
}

// Each pair of signal and reason makes a handler of its own, as the handler is given nothing but
// the signal.
template <class Signal, ETaskFailedReason reason>
void TaskFailedNotifyHandler::Subscribe() {
    _signalBus.Subscribe<Signal>(this, &TaskFailedNotifyHandler::OnFailed<Signal, reason>);
}

void TaskFailedNotifyHandler::Initialize() {
    using enum ETaskFailedReason;
    Subscribe<Level::TaskCreationFailedNotEnoughFreeWorkersSignal, NotEnoughFreeWorkers>();
    Subscribe<Level::TaskCreationFailedNotEnoughResourcesSignal, NotEnoughResources>();
    Subscribe<Level::TaskCreationFailedNotEnoughWorkersSignal, NotEnoughWorkers>();
    Subscribe<Level::TaskCreationFailedPathBlockedSignal, PathBlocked>();
}

void TaskNotEnoughResourcesHandler::Initialize() {
    _signalBus.Subscribe<Level::TaskCreationFailedNotEnoughResourcesSignal>(
        this, &TaskNotEnoughResourcesHandler::OnNotEnoughResources);
}

void TaskNotEnoughResourcesHandler::OnNotEnoughResources(
    const Level::TaskCreationFailedNotEnoughResourcesSignal& signal) {
    auto givers = _interactableManager.GetInteractableTargets();
    std::erase_if(givers, [&](auto* target) { return !Gives(*target, signal.Stacks); });
    // On a tie the first in the list wins. An empty list gives end, which must not be
    // dereferenced.
    auto cheapest = std::ranges::min_element(givers, {}, &CountCosts);
    if (cheapest == givers.end()) return;
    auto* notified = (*cheapest)->GetObject().Find<IPlayerNotifyController>();
    if (notified) notified->NotifyCanProvideResources(false);
}

}  // namespace Game::Effects
