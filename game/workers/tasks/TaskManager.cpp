/*
 * Takes orders, keeps them as tasks in queues and sends workers until the tasks end. Ordinary
 * tasks stand in Tasks and move to Waiting while they wait for one particular worker; Fast holds
 * those done without a worker, ManyWorker those that workers join or are dropped on, and Calls the
 * dropped workers who must finish something first. Tick moves the queues on each frame. Workers
 * are sent through StartWorker, which takes the price with the first of them, and Cancel may give
 * it back.
 */
#include "game/workers/tasks/TaskManager.h"

#include "engine/time/Clock.h"
#include "game/level/IBuilding.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/IWorkerManager.h"
#include "game/level/TaskSignals.h"
#include "game/shared/GameSignals.h"
#include "game/workers/paths/WorkerWay.h"

namespace Game::Level {

namespace {

// An object that several workers share loses one of them at a time; its work goes on.
IWorkerHandlerProvider* AsSharedWork(ITaskTarget& target) {
    // The object must also have a state that shows progress just now. The cast turns a missing
    // state into null, so such an object is treated as not being at work.
    auto* handler = dynamic_cast<IWorkerHandlerProvider*>(&target);
    auto* controller = dynamic_cast<IStateController*>(&target);
    if (!handler || !controller) return nullptr;
    return dynamic_cast<IProgressProvider*>(controller->GetCurrentState()) ? handler : nullptr;
}

}  // namespace

// The checks get a reference to the live queues, so a task counts in them as soon as it is queued.
TaskManager::TaskManager(IWorkerManager& workerManager, IPathGraph& pathGraph,
                         IBuildingManager& buildingManager, IResourceManager& resourceManager,
                         ICancelCommandFactory& cancelCommandFactory, Engine::SignalBus& signalBus,
                         const Engine::Clock& clock, const TaskManagerSettings& settings)
    : _workerManager(workerManager),
      _pathGraph(pathGraph),
      _buildingManager(buildingManager),
      _resourceManager(resourceManager),
      _cancelCommandFactory(cancelCommandFactory),
      _signalBus(signalBus),
      _clock(clock),
      _settings(settings),
      _checks(_queues, workerManager, pathGraph, buildingManager, resourceManager) {
    EnablePrediction();
}

void TaskManager::Initialize() {
    _signalBus.Subscribe<PathChangedSignal>(this, &TaskManager::OnPathChanged);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                        &TaskManager::OnGameStateChanged);
}

// ---- Each frame

void TaskManager::Tick() {
    // Calls come first, so that a dropped worker who has just become free goes where he was sent
    // before an ordinary task can claim him.
    TickCalls();
    TickTasks();
    TickWaitingTasks();
    TickFastTasks();
    TickManyWorkerTasks();
}

void TaskManager::TickCalls() {
    // The list is emptied before the loop. Calls that are pushed back land in the new list and are
    // looked at again in the next frame, while those not pushed back are settled.
    for (auto& call : std::exchange(_queues.Calls, {})) {
        auto* target = call.Task->GetTarget();
        // Nothing more to do here: the task itself is also in ManyWorker, and TickManyWorkerTasks
        // clears it away.
        if (IsEnded(call.Task->GetStatus()) || !target) continue;
        if (!call.Worker) {
            // The worker is held weakly and may be gone by now. Nobody else can take over a call,
            // so its task ends with him.
            Cancel(call.Task);
        } else if (!CheckRequireResources(*target)) {
            // Asked even while he is still busy, so the player hears of missing resources at once
            // and not when he arrives.
            Cancel(call.Task);
            RefuseForResources(*target);
        } else if (IsBusy(call.Worker->GetWorkerState())) {
            _queues.Calls.push_back(call);
        } else if (CheckPathAvailable(*target, *call.Worker.Get())) {
            StartWorker(call.Task, *call.Worker.Get());
        } else if (IsRoadOpenSoon(*target)) {
            _queues.Calls.push_back(call);
        } else {
            Cancel(call.Task);
            ReportPathTo(*target, _checks.HomeOf(*target));
        }
    }
}

// Who is cut off alone will be brought home, and goes from there.
bool TaskManager::IsRoadOpenSoon(const ITaskTarget& target) const {
    const auto* home = _checks.HomeOf(target);
    return home && CheckPathAvailableFromBuild(target, *home);
}

// Several tasks can get a worker in one frame, but the loop stops once a task is parked or
// removed, because the list has then shifted under the index.
void TaskManager::TickTasks() {
    for (std::size_t i = 0; i < _queues.Tasks.size(); ++i) {
        // A pointer of its own keeps the task alive when it is erased from the list below.
        const TaskPointer task = _queues.Tasks[i];
        if (IsOpen(task->GetStatus()) && GiveWorker(task) == ETurn::Parked) return;
        if (!IsEnded(task->GetStatus())) continue;
        Remove(_queues.Tasks, task);
        return;
    }
}

// Gives the task at most one worker a call, so a target that needs three is filled over several
// frames. The answer is Parked if the task has left the list that the caller is walking through.
TaskManager::ETurn TaskManager::GiveWorker(const TaskPointer& task) {
    auto* target = task->GetTarget();
    if (!target) {
        Cancel(task);
        return ETurn::Done;
    }
    if (task->GetAssignedWorkersCount() >= target->GetWorkerCount()) return ETurn::Done;

    const auto candidates = _checks.WithPathHome(*target, _workerManager.GetAllWorkers());
    auto* worker = _workerManager.GetPriorityWorker(target->GetWorkerType(), _checks.PredictionTime, *target,
                                                    candidates);
    if (!worker) return ETurn::Done;

    // The price is taken with the first worker, so the stock is not asked again for those who
    // follow.
    const bool isPaid = task->GetAssignedWorkersCount() > 0;
    if ((isPaid || CheckRequireResources(*target)) &&
        (!target->IsCheckPathToTarget() || CheckPathAvailable(*target, *worker)) &&
        !IsBusy(worker->GetWorkerState())) {
        StartWorker(task, *worker);
        return ETurn::Done;
    }
    // One task waits for him already. This one stays in the queue, out of the way of those behind it.
    if (_queues.IsParkedFor(*worker)) return ETurn::Done;
    // A worker was found but can't start yet, be it for the price, the road or his present work.
    // The task moves to Waiting and is tied to him until TickWaitingTasks puts it back.
    std::erase(_queues.Tasks, task);
    _queues.Waiting.push_back({Engine::Weak<IWorker>(*worker), task});
    return ETurn::Parked;
}

void TaskManager::TickWaitingTasks() {
    for (std::size_t i = 0; i < _queues.Waiting.size(); ++i) {
        const ParkedTask parked = _queues.Waiting[i];
        const auto status = parked.Task->GetStatus();
        auto* target = parked.Task->GetTarget();
        // Stays parked as long as the task is open, its target and worker exist and he still can't
        // start. If one of the two is gone, the task goes on below.
        if (IsOpen(status) && target && parked.Worker && !CanStart(*target, parked)) continue;
        // A status that is neither open nor ended is left alone.
        if (!IsOpen(status) && !IsEnded(status)) continue;

        _queues.Waiting.erase(_queues.Waiting.begin() + static_cast<std::ptrdiff_t>(i));
        if (IsEnded(status)) {
            _signalBus.Fire(TaskRemovedSignal{parked.Task});
            return;
        }
        // Back among the ordinary tasks before he starts, so whoever reacts to the signals of the
        // start finds the task there.
        _queues.Tasks.push_back(parked.Task);
        // Without them the task finds its end, or somebody else, among the others.
        if (target && parked.Worker) StartWorker(parked.Task, *parked.Worker.Get());
        // One parked task a frame, as the erase has moved the others.
        return;
    }
}

bool TaskManager::CanStart(const ITaskTarget& target, const ParkedTask& parked) const {
    // Nothing else is asked for such a target, not even whether he is busy, because StartWorker
    // calls him off first.
    if (target.GetHandleType() == EHandleType::DragAndDrop) return true;
    const bool isPaid = parked.Task->GetAssignedWorkersCount() > 0;
    return (isPaid || CheckRequireResources(target)) && !IsBusy(parked.Worker->GetWorkerState()) &&
           CheckPathAvailable(target, *parked.Worker.Get());
}

// Finishes one task a frame, the oldest first.
void TaskManager::TickFastTasks() {
    if (_queues.Fast.empty()) return;
    const TaskPointer task = _queues.Fast.front();
    if (auto* target = task->GetTarget()) {
        // There is never a worker on such a task, so its count of 0 makes this take the price.
        PayForFirstWorker(task);
        if (auto* interactable = dynamic_cast<IInteractableTarget*>(target))
            interactable->OnInteractionStarted();
    }
    // Set directly and not through SetTaskStatus, so no status signal is sent; listeners learn of
    // the end by the removal.
    task->SetStatus(ETaskStatus::Finished, static_cast<float>(_clock.RealTime()));
    Remove(_queues.Fast, task);
}

void TaskManager::TickManyWorkerTasks() {
    auto isOver = [](auto& task) { return IsEnded(task->GetStatus()) || !task->GetTarget(); };
    auto found = std::find_if(_queues.ManyWorker.begin(), _queues.ManyWorker.end(), isOver);
    if (found == _queues.ManyWorker.end()) return;
    const TaskPointer task = *found;
    // Not ended means that the target is gone. Cancelling also sends home those who are still
    // assigned.
    if (!IsEnded(task->GetStatus())) Cancel(task);
    Remove(_queues.ManyWorker, task);
    // Map objects cancel such tasks by their status alone.
    if (task->GetStatus() == ETaskStatus::Cancelled) PayBack(*task);
}

// A waiting task whose workers would not get home any more is given up.
void TaskManager::OnPathChanged() {
    // A copy, since cancelling fires signals whose listeners may change the queue. The cancelled
    // tasks stay in it until TickWaitingTasks takes them out.
    const auto waiting = _queues.Waiting;
    for (auto& parked : waiting) {
        auto* target = parked.Task->GetTarget();
        if (IsOpen(parked.Task->GetStatus()) && target && !CheckPathAvailable(*target)) Cancel(parked.Task);
    }
}

// Whoever buys more time orders anew. After a victory the last goal's own task has yet to end.
void TaskManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == Managers::GameManager::GameState::GameOver) CancelAll();
}

// ---- Steps of a task's life

TaskPointer TaskManager::CreateTask(ITaskTarget& target, bool ignoreCancel, ETaskType type) {
    // The caller has to queue the task. The signal is sent before that, so its listeners get the
    // task itself but don't find it in a queue yet.
    auto task = std::make_shared<Task>(target, target.GetRequireResourceStack(),
                                       static_cast<float>(_clock.RealTime()), ignoreCancel, type);
    _signalBus.Fire(TaskCreatedSignal{task});
    return task;
}

// The target must still exist. The order matters: he is freed from his old work first, the price
// is taken while nobody is assigned yet, and he runs the task once he belongs to it.
void TaskManager::StartWorker(const TaskPointer& task, IWorker& worker) {
    const auto cancelType = task->GetTarget()->GetCancelType();
    CallOff(worker);
    PayForFirstWorker(task);
    task->AssignWorker(worker);
    worker.RunTask(task);
    _cancelCommandFactory.Create(cancelType, worker, task);
}

void TaskManager::CallOff(IWorker& worker) {
    if (!IsBusy(worker.GetWorkerState())) return;
    // Cancelling the old task stops all of its workers, not just this one. If he is still busy
    // afterwards, for want of an open task, he is stopped directly.
    const auto abandoned = worker.GetCurrentTask();
    if (abandoned && !IsEnded(abandoned->GetStatus())) Cancel(abandoned);
    if (IsBusy(worker.GetWorkerState())) worker.CancelTask();
}

void TaskManager::PayForFirstWorker(const TaskPointer& task) {
    // Must come before AssignWorker, or the count would never be 0 and nothing would be paid.
    if (task->GetAssignedWorkersCount() > 0) return;
    // The price may have changed since the order; what is paid now is what can be paid back.
    task->SetBorrowedResources(task->GetTarget()->GetRequireResourceStack());
    // Listeners hear of the first worker while the stock still holds the price.
    _signalBus.Fire(TaskFirstWorkerAssignedSignal{task});
    _resourceManager.Pop(task->GetBorrowedResources());
}

void TaskManager::SetTaskStatus(const TaskPointer& task, ETaskStatus status) {
    task->SetStatus(status, static_cast<float>(_clock.RealTime()));
    _signalBus.Fire(TaskStatusChangedSignal{task, status});
}

// Needs a pointer of the caller's own: a reference into the list would no longer point to this
// task when the signal is fired.
void TaskManager::Remove(TaskQueues::List& tasks, const TaskPointer& task) {
    std::erase(tasks, task);
    _signalBus.Fire(TaskRemovedSignal{task});
}

// At most once.
void TaskManager::PayBack(Task& task) {
    const auto resources = task.GetBorrowedResources();
    // Emptied before the push, whose signal may lead back here; a second call then finds nothing
    // to return.
    task.SetBorrowedResources({});
    _resourceManager.Push(resources);
}

// Ends the task but leaves it in its queue, from which the tick of that queue removes it later.
void TaskManager::Cancel(const TaskPointer& task) {
    // Before the first worker nothing was paid, and a task in WaitingCancel has used up its price.
    // Has to be read before the status changes and the workers are cleared.
    if (task->GetAssignedWorkersCount() > 0 && task->GetStatus() != ETaskStatus::WaitingCancel) {
        PayBack(*task);
    }
    task->SetBorrowedResources({});
    SetTaskStatus(task, ETaskStatus::Cancelled);
    // The status is already Cancelled when the workers are stopped, so whoever looks at the task
    // meanwhile sees it as ended.
    for (auto* worker : task->GetAssignedWorkers()) worker->CancelTask();
    task->ClearAssignedWorkers();
}

// ---- Orders

bool TaskManager::TryPushTask(ITaskTarget& target, bool ignoreCancel) {
    // Ordered already, but nobody goes: whoever asks again is told what is missing.
    const auto ordered = _queues.FindOrdinary(target);
    if (ordered && ordered->GetAssignedWorkersCount() == 0 && !CheckRequireResources(target)) {
        return RefuseForResources(target);
    }
    // A second order for the same target ends here without a signal; the other refusals say why.
    if (!CheckAbilityCreateTask(target)) return false;
    _queues.Tasks.push_back(CreateTask(target, ignoreCancel, ETaskType::Sync));
    return true;
}

// Each call brings one more worker to the target. The first creates the task, later ones join it
// until the target has as many as it wants.
bool TaskManager::TryPushManyWorkerTask(ITaskTarget& target) {
    auto task = GetManyWorkerTask(target);
    if (task && task->GetAssignedWorkersCount() >= target.GetWorkerCount()) return false;
    if (target.GetHandleType() != EHandleType::Tap) return false;

    const auto candidates = FindHelpers(target);
    if (candidates.empty()) return false;
    if (!task && !_checks.HasRequireResourcesSoon(target)) return RefuseForResources(target);

    const bool isNew = !task;
    if (isNew) task = CreateTask(target, false, ETaskType::Async);
    // Looks 0 seconds ahead, as he is to start at once.
    auto* worker = _workerManager.GetPriorityWorker(target.GetWorkerType(), 0, target, candidates);
    if (isNew) _queues.ManyWorker.push_back(task);
    if (worker) {
        StartWorker(task, *worker);
    } else if (isNew) {
        // No worker came of it, so the new task is withdrawn. Nothing was paid, hence the empty
        // resources, and Remove sends the signal that answers the one of its creation.
        task->SetBorrowedResources({});
        task->SetStatus(ETaskStatus::Cancelled, 0);
        Remove(_queues.ManyWorker, task);
    }
    return worker != nullptr;
}

// Three sieves in a row, and the one that leaves nobody decides what is reported. With two free
// workers, one of whom gets there but not back, the way home is named as the trouble.
TaskChecks::Workers TaskManager::FindHelpers(ITaskTarget& target) {
    const auto free = _checks.FreeWorkers(target);
    if (free.empty()) {
        RefuseForWorkers(target);
        return {};
    }
    const auto reachable = _checks.WithPath(target, free);
    if (reachable.empty()) {
        ReportPathToNearestWorker(target);
        return {};
    }
    const auto candidates = _checks.WithPathHome(target, reachable);
    if (candidates.empty()) ReportPathTo(target, _checks.HomeOf(target));
    return candidates;
}

bool TaskManager::TryPushFastTask(ITaskTarget& target) {
    // Looked up in Fast as well, because the duplicate check covers the ordinary queues alone.
    if (!CheckTaskNotDuplicated(target) || TaskQueues::Find(_queues.Fast, target)) return false;
    // The resources must be there now, not soon: the task is paid and finished in a coming tick
    // without waiting for anything.
    if (!CheckRequireResources(target)) return RefuseForResources(target);
    _queues.Fast.push_back(CreateTask(target, false, ETaskType::Sync));
    return true;
}

bool TaskManager::TryPushDropTask(ITaskTarget& target, IWorker& worker) {
    if (!TakesDroppedWorkers(target) || worker.GetWorkerType() != target.GetWorkerType()) return false;
    const auto current = IsBusy(worker.GetWorkerState()) ? worker.GetCurrentTask() : nullptr;
    // A worker on call is busy by his state but free to leave, so he is treated like an idle one.
    const bool isWorking = current && !IsOnCall(*current);
    if (isWorking && !_checks.IsFreeSoon(worker)) return false;

    auto* building = _buildingManager.GetBuildingForWorkerType(worker.GetWorkerType());
    const Engine::ISceneEntity* home = building;
    // The road is measured from where he will be: the target of his present task if he has one,
    // else the home of his type.
    if (current && current->GetTarget()) home = current->GetTarget();
    if (!home || !CheckPathAvailableFromBuild(target, *home)) {
        if (building) ReportPathTo(target, home);
        return false;
    }
    if (!CheckRequireResources(target)) return RefuseForResources(target);

    const auto task = CreateTask(target, false, ETaskType::Sync);
    // Each dropped worker has a task of his own here, so one target can have several in this
    // queue. IsFull counts them.
    _queues.ManyWorker.push_back(task);
    if (isWorking) {
        // He finishes first and TickCalls sends him later. Idle workers and those on call start
        // right away, and StartWorker ends the stay of the latter.
        _queues.Calls.push_back({Engine::Weak<IWorker>(worker), task});
    } else {
        StartWorker(task, worker);
    }
    return true;
}

bool TaskManager::TakesDroppedWorkers(const ITaskTarget& target) const {
    const auto* interactable = dynamic_cast<const IInteractableTarget*>(&target);
    // A target that is no interactable has nothing to forbid the drop, so the question is skipped
    // for it.
    return dynamic_cast<const IDroppableTarget*>(&target) &&
           target.GetHandleType() == EHandleType::DragAndDrop &&
           (!interactable || interactable->IsInteractable()) && !IsFull(target);
}

bool TaskManager::IsFull(const ITaskTarget& target) const {
    const auto* handler = dynamic_cast<const IWorkerHandlerProvider*>(&target);
    if (!handler) return false;
    const auto admitted = std::ranges::count_if(_queues.ManyWorker, [&](auto& task) {
        return task->GetTarget() == &target && !IsEnded(task->GetStatus());
    });
    // A worker at the target usually has a task here as well, so the larger number is taken and
    // not the sum. With 3 places, 1 worker there and 2 tasks, the larger is 2 and one place is
    // left; the sum of 3 would refuse him.
    return std::max<std::ptrdiff_t>(handler->GetCurrentWorkerCount(), admitted) >= target.GetWorkerCount();
}

// Picks the worker himself and then goes the way of a drop. Those free now are preferred to those
// free soon, and these to those on call; distance decides within a group, so a far idle worker
// comes before a near one on call.
bool TaskManager::TryPushRedropTask(ITaskTarget& target) {
    if (!TakesDroppedWorkers(target)) return false;
    if (!CheckRequireResources(target)) return RefuseForResources(target);
    auto workers = _checks.FreeWorkers(target);
    if (workers.empty()) workers = _checks.UsableWorkers(target);
    if (workers.empty()) workers = _checks.WorkersOnCall(target);
    if (workers.empty()) return RefuseForWorkers(target);

    const auto position = target.GetObject().GetTransform().Position();
    auto distance = [&](const IWorker* worker) {
        // The length of the way along the path, not the straight line.
        return _pathGraph.SearchPath(position, worker->GetObject().GetTransform().Position()).Length();
    };
    auto isNearer = [&](auto* a, auto* b) { return distance(a) < distance(b); };
    return TryPushDropTask(target, **std::min_element(workers.begin(), workers.end(), isNearer));
}

bool TaskManager::TryCancelTask(ITaskTarget& target) {
    const auto task = GetTaskForTarget(target);
    if (!_allowCancel || (task && task->IsIgnoreCancel())) return false;
    if (auto* handler = AsSharedWork(target)) {
        if (auto* worker = handler->GetWorker()) {
            // He leaves the task before he is stopped, and the task is not cancelled: the others
            // go on, and nothing is paid back.
            if (const auto shared = worker->GetCurrentTask()) shared->TryDeleteAssignedWorker(*worker);
            worker->CancelTask();
        }
        return true;
    }
    if (!task || IsEnded(task->GetStatus())) return false;
    Cancel(task);
    return true;
}

void TaskManager::CancelAll() {
    // Parked tasks are not among the current ones and are added. The list is a copy, so signals
    // sent while cancelling can't disturb the loop. Tasks in Calls are covered through ManyWorker.
    auto tasks = GetCurrentTasks();
    for (auto& parked : _queues.Waiting) tasks.push_back(parked.Task);
    for (auto& task : tasks) {
        if (!IsEnded(task->GetStatus())) Cancel(task);
    }
}

// ---- What goes on

TaskPointer TaskManager::GetTaskForTarget(const ITaskTarget& target) const {
    return _queues.FindOrdinary(target);
}

TaskPointer TaskManager::GetTaskForWorker(const IWorker& worker) const {
    for (auto& task : _queues.Tasks) {
        if (task->IsAssigned(worker)) return task;
    }
    for (auto& parked : _queues.Waiting) {
        if (parked.Task->IsAssigned(worker)) return parked.Task;
    }
    return nullptr;
}

TaskPointer TaskManager::GetManyWorkerTask(const ITaskTarget& target) const {
    return TaskQueues::Find(_queues.ManyWorker, target);
}

std::vector<TaskPointer> TaskManager::GetCurrentTasks() const {
    auto tasks = _queues.Tasks;
    tasks.insert(tasks.end(), _queues.ManyWorker.begin(), _queues.ManyWorker.end());
    return tasks;
}

// Tasks that only wait for resources don't count: what they need may never come.
bool TaskManager::IsHaveAnyRunningTasks() const {
    auto isRunning = [&](auto& task) {
        if (task->GetStatus() == ETaskStatus::WaitingCancel) return false;
        const auto* target = task->GetTarget();
        // Without a worker the task still counts if its price is in stock, as somebody can then
        // take it up.
        return task->GetAssignedWorkersCount() > 0 || (target && CheckRequireResources(*target));
    };
    return !_queues.ManyWorker.empty() || std::any_of(_queues.Tasks.begin(), _queues.Tasks.end(), isRunning);
}

// ---- Whether an order would be taken

bool TaskManager::CheckAbilityCreateTask(ITaskTarget& target) {
    const auto needed = static_cast<std::size_t>(target.GetWorkerCount());
    if (!CheckTaskNotDuplicated(target)) return false;
    if (!CheckWorkerTypeAvailable(target)) return RefuseForWorkers(target);
    if (!_checks.HasRequireResourcesSoon(target)) return RefuseForResources(target);
    const auto free = _checks.UsableWorkers(target);
    if (free.size() < needed) return RefuseForWorkers(target);
    if (!target.IsCheckPathToTarget()) return true;
    const auto reachable = _checks.WithPath(target, free);
    if (reachable.empty()) {
        ReportPathToNearestWorker(target);
        return false;
    }
    if (_checks.WithPathHome(target, reachable).size() >= needed) return true;
    ReportPathTo(target, _checks.HomeOf(target));
    return false;
}

// Returns false in any case, so that callers can refuse and leave in one statement.
bool TaskManager::RefuseForResources(ITaskTarget& target) {
    _signalBus.Fire(TaskCreationFailedNotEnoughResourcesSignal{target, target.GetRequireResourceStack()});
    return false;
}

bool TaskManager::RefuseForWorkers(ITaskTarget& target) {
    const auto type = target.GetWorkerType();
    // Tells having no worker of this type at all from having some who are just not available.
    if (CheckWorkerTypeAvailable(target)) {
        _signalBus.Fire(TaskCreationFailedNotEnoughFreeWorkersSignal{target, type});
    } else {
        _signalBus.Fire(TaskCreationFailedNotEnoughWorkersSignal{target, type});
    }
    return false;
}

void TaskManager::ReportPathToNearestWorker(ITaskTarget& target) {
    auto* worker =
        _workerManager.GetNearestWorker(target.GetWorkerType(), target.GetObject().GetTransform().Position());
    if (!worker) return;
    const auto path = _pathGraph.SearchPath(_checks.WayPointOf(target), WayPointIndexOf(_pathGraph, *worker));
    // Sent for a blocked path alone; without a nearest worker, or with another status, the order
    // fails silently.
    if (path.PathStatus == EPathStatus::Blocked) {
        _signalBus.Fire(TaskCreationFailedPathBlockedSignal{target, path});
    }
}

void TaskManager::ReportPathTo(ITaskTarget& target, const Engine::ISceneEntity* home) {
    const int from = _checks.WayPointOf(target);
    // No home is treated like a home without a waypoint: there is no path to show, so no signal is
    // sent.
    const int to = home ? _checks.WayPointOf(*home) : -1;
    if (from < 0 || to < 0) return;
    _signalBus.Fire(TaskCreationFailedPathBlockedSignal{target, _pathGraph.SearchPath(from, to)});
}

bool TaskManager::CheckTaskNotDuplicated(const ITaskTarget& target) const {
    return !_queues.FindOrdinary(target);
}

bool TaskManager::CheckWorkerTypeAvailable(const ITaskTarget& target) const {
    return _workerManager.HasWorker(target.GetWorkerType());
}

bool TaskManager::CheckRequireResources(const ITaskTarget& target) const {
    return _checks.HasRequireResources(target);
}

std::vector<IWorker*> TaskManager::CheckFreeWorkerAvailable(const ITaskTarget& target) const {
    return _checks.WorkersFreeSoon(target);
}

// No worker is known here, so the home of the target's worker type stands for the place he comes
// from.
bool TaskManager::CheckPathAvailable(const ITaskTarget& target) const {
    return _checks.IsPathHomeOpen(target);
}

bool TaskManager::CheckPathAvailable(const ITaskTarget& target, const WayPoint* point) const {
    return _checks.IsPathHomeOpen(target, _pathGraph.GetWayPointIndex(point));
}

bool TaskManager::CheckPathAvailable(const ITaskTarget& target, const IWorker& worker) const {
    return _checks.IsPathOpen(target, worker);
}

// Unlike the checks above, this also accepts a road whose first obstacle is about to be cleared.
bool TaskManager::CheckPathAvailableFromBuild(const ITaskTarget& target,
                                              const Engine::ISceneEntity& home) const {
    return _checks.IsPathOpenSoon(target, home);
}

}  // namespace Game::Level
