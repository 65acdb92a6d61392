/*
 * Takes back the player's latest order when the bonus for it starts. Create puts each order on a
 * stack, Tick lets the timed ones expire, and OnWorkerFree removes the order of a worker who has
 * finished. OnStartBonus pops from the top until it meets an order that IsPossible accepts, and
 * Execute undoes that one. When orders are added, expire or go with a freed worker,
 * NotifyAviability tells the listeners to ask IsAviability again.
 */
#include "game/workers/tasks/CancelManager.h"

#include <algorithm>

#include "engine/time/Clock.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/PlayedLevel.h"

namespace Game::Level {

using Systems::AnalyticsSystem::TaskCancelled;

namespace {

constexpr float secondsToThinkAgain = 10;

// What undoing means: to cancel the task, to call the worker off, or nothing at all.
enum class ETakesBack { Nothing, Task, Worker };

struct Rule {
    ECancelCommandType type;
    ETakesBack takesBack;
    bool isTimed;
};
// Each type that can reach Create needs a row here, because RuleOf dereferences what it finds
// without a test for the end.
constexpr Rule rules[] = {
    {ECancelCommandType::Task, ETakesBack::Task, false},
    {ECancelCommandType::Move, ETakesBack::Worker, true},
    {ECancelCommandType::Hold, ETakesBack::Task, true},
    {ECancelCommandType::ManyWorker, ETakesBack::Worker, false},
    {ECancelCommandType::AdditionalWorker, ETakesBack::Worker, true},
    {ECancelCommandType::Uncancel, ETakesBack::Nothing, false},
};
const Rule& RuleOf(ECancelCommandType type) {
    return *std::find_if(std::begin(rules), std::end(rules), [&](auto& rule) { return rule.type == type; });
}

}  // namespace

CancelManager::CancelManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
                             Engine::Lazy<ITaskManager> taskManager,
                             Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics,
                             const Managers::LevelSettingsManager::PlayedLevel& level)
    : _signalBus(signalBus), _clock(clock), _taskManager(taskManager), _analytics(analytics), _level(level) {}

void CancelManager::Initialize() {
    _signalBus.Subscribe<WorkerFreeSignal>(this, &CancelManager::OnWorkerFree);
    _signalBus.Subscribe<StartBonusSignal>(this, &CancelManager::OnStartBonus);
}

void CancelManager::Create(ECancelCommandType type, IWorker& worker, const TaskPointer& task) {
    // A task that is held counts from the order, however late a worker was found for it.
    const bool isOfTask = RuleOf(type).takesBack == ETakesBack::Task && task;
    const float now = static_cast<float>(_clock.RealTime());
    // One order for each worker: the new one replaces his earlier one. An Uncancel therefore wipes
    // out what could have been taken back from him, since its own rule takes back nothing.
    std::erase_if(_stackCommands, [&](auto& command) { return command.worker == &worker; });
    // If a held task was created at second 100 and its worker was found at 106, it expires after
    // 110, not after 116.
    _stackCommands.push_back(
        {type, Engine::Weak<IWorker>(worker), task, isOfTask ? task->GetCreateTime() : now});
    NotifyAviability();
}

void CancelManager::Tick() {
    const float now = static_cast<float>(_clock.RealTime());
    bool hasExpired = false;
    for (auto& command : _stackCommands) {
        if (command.isExpired || !RuleOf(command.type).isTimed) continue;
        // Exactly ten seconds is still in time. Expired orders stay on the stack but are skipped
        // above, so each causes one notification only.
        command.isExpired = now - command.createTime > secondsToThinkAgain;
        hasExpired |= command.isExpired;
    }
    if (hasExpired) NotifyAviability();
}

bool CancelManager::IsAviability() const {
    return std::any_of(_stackCommands.begin(), _stackCommands.end(), IsPossible);
}

bool CancelManager::IsPossible(const Command& command) {
    if (command.isExpired) return false;
    switch (RuleOf(command.type).takesBack) {
        case ETakesBack::Task:
            return command.task && !command.task->IsIgnoreCancel() && !IsEnded(command.task->GetStatus());
        case ETakesBack::Worker:
            return bool(command.worker);
        case ETakesBack::Nothing:
            return false;
    }
    return false;
}

void CancelManager::OnWorkerFree(const WorkerFreeSignal& signal) {
    // The first match is enough, as Create leaves no more than one order for a worker.
    auto found = std::find_if(_stackCommands.begin(), _stackCommands.end(),
                              [&](auto& command) { return command.worker == &signal.Worker; });
    if (found == _stackCommands.end()) return;
    _stackCommands.erase(found);
    NotifyAviability();
}

void CancelManager::OnStartBonus(const StartBonusSignal& signal) {
    if (signal.BonusType != BonusType::CancelTask) return;
    while (!_stackCommands.empty()) {
        // Taken off the stack before Execute, which may fire WorkerFreeSignal; that leads back
        // into OnWorkerFree, which erases from the same vector.
        const Command command = std::move(_stackCommands.back());
        _stackCommands.pop_back();
        if (!IsPossible(command)) continue;
        Execute(command);
        break;
    }
    // Sent even if nothing could be taken back, so that the bonus ends either way.
    _signalBus.Fire(StopBonusSignal{BonusType::CancelTask});
}

void CancelManager::Execute(const Command& command) {
    if (RuleOf(command.type).takesBack == ETakesBack::Worker) {
        command.worker->CancelTask();
        // Follows CancelTask, so that listeners hear of it after he has been called off.
        _signalBus.Fire(WorkerFreeSignal{*command.worker.Get()});
        return;
    }
    auto* target = command.task->GetTarget();
    if (!target) return;
    // With a task for many workers, this task and its worker are cancelled one by one; otherwise
    // the task manager decides by the target, and if it refuses, nothing is reported.
    if (_taskManager->GetManyWorkerTask(*target)) {
        _taskManager->SetTaskStatus(command.task, ETaskStatus::Cancelled);
        if (command.worker) command.worker->CancelTask();
    } else if (!_taskManager->TryCancelTask(*target)) {
        return;
    }
    // Reported from one upwards: index 4 becomes level 5.
    if (_analytics) _analytics->Report(TaskCancelled{_level.Index + 1});
}

void CancelManager::NotifyAviability() const {
    _signalBus.Fire(UpdateBonusSignal{BonusType::CancelTask});
}

}  // namespace Game::Level
