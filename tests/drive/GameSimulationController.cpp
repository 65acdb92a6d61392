#include "tests/drive/GameSimulationController.h"

#include <algorithm>

#include "engine/physics/Collider.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IStateController.h"
#include "game/level/LevelTimeSignals.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/mapobjects/sources/RestoreableState.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/windows/SceneWindowManagers.h"

namespace Drive {

using namespace Game::Level;

namespace {

// More of a resource than this is never wanted.
constexpr int plenty = 100;
constexpr float boughtSeconds = 15;

}  // namespace

GameSimulationController::GameSimulationController(Session& session, Engine::Container& level)
    : _inputManager(session),
      _level(level),
      _interactableManager(level.Resolve<IInteractableManager>()),
      _taskManager(level.Resolve<ITaskManager>()),
      _resourceManager(level.Resolve<IResourceManager>()) {
    level.Signals().Subscribe<Game::Managers::TimeManager::TimeoutSignal>(_lifetime,
                                                                          [this](auto&) { OnTimeout(); });
}

bool GameSimulationController::IsSimulationFinished() const {
    using namespace Game::Managers::GameManager;
    return _level.Resolve<GameManager>().GetCurrentState() == GameState::Victory;
}

void GameSimulationController::OnTimeout() {
    _level.Resolve<Game::UI::GameWindowManager>().Hide<Game::UI::FailPromoWindow>();
    _level.Signals().Fire(IncreaseLevelTimeSignal{boughtSeconds});
}

bool GameSimulationController::NeedsCollecting(const IInteractableTarget& target) const {
    auto* controller = target.GetObject().Find<IStateController>();
    auto* source = dynamic_cast<Game::MapObjects::RestoreableState*>(
        controller ? controller->GetCurrentState() : nullptr);
    return !source || std::ranges::none_of(source->GetProvidedResources(), [this](auto& stack) {
        return _resourceManager.GetResourceCount(stack.ResourceType) > plenty;
    });
}

bool GameSimulationController::IsWorthATap(const IInteractableTarget& target) const {
    auto* work = target.GetObject().Find<ITaskTarget>();
    return work && _taskManager.CheckTaskNotDuplicated(*work) && target.IsInteractable() &&
           target.IsAvailable() && NeedsCollecting(target) &&
           !_taskManager.CheckFreeWorkerAvailable(*work).empty();
}

void GameSimulationController::Tick() {
    const auto targets = _interactableManager.GetInteractableTargets();
    const auto next = std::ranges::find_if(targets, [this](auto* target) { return IsWorthATap(*target); });
    if (next == targets.end()) return;
    auto* area = (*next)->GetObject().FindInChildren<Engine::Collider>(false);
    if (area) _inputManager.Click(area->GetBounds().Center());
}

}  // namespace Drive
