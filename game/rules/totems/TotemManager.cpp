/*
 * Holds one running multiplier for each of the two totem kinds and passes it on to the workers. A
 * started effect raises its sum for the workers that exist, and a worker created later gets both
 * sums at once, so it does not matter which came first.
 */
#include "game/rules/totems/TotemManager.h"

#include <fmt/format.h>

#include "engine/fields/EnumNames.h"
#include "game/level/Bars.h"
#include "game/level/IWorkerManager.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::TotemManager {

using Level::ETotemType;

void TotemManager::Initialize() {
    _signalBus.Subscribe<Level::TotemEffectStartedSignal>(this, &TotemManager::OnTotemEffectStarted);
    _signalBus.Subscribe<Level::WorkerCreatedSignal>(this, &TotemManager::OnWorkerCreated);
}

void TotemManager::OnTotemEffectStarted(const Level::TotemEffectStartedSignal& signal) {
    _log.LogTrace(fmt::format("{} {}", Engine::EnumToText(signal.TotemType), signal.Value));
    float& multiplier = signal.TotemType == ETotemType::Speed ? _speed : _interact;
    // Effects are added, not multiplied: from 1, two of 0.25 give 1.5.
    multiplier += signal.Value;
    for (auto* worker : _workerManager.GetAllWorkers())
        worker->SetTotemMultiplier(signal.TotemType, multiplier);
    // The bars follow interaction only, and a level may have none.
    if (signal.TotemType == ETotemType::Interact && _bars) _bars->SetTotemMultiplier(_interact);
}

void TotemManager::OnWorkerCreated(const Level::WorkerCreatedSignal& signal) {
    signal.Worker.SetTotemMultiplier(ETotemType::Speed, _speed);
    signal.Worker.SetTotemMultiplier(ETotemType::Interact, _interact);
}

}  // namespace Game::Managers::TotemManager
