/*
 * Plays a level by itself, one click at a time. Each tick goes through the interactable targets in
 * the order in which the manager lists them and clicks on the first one that passes every test of
 * IsWorthATap. The managers for this come from the scene's container, so InjectSceneContext has to
 * run before the first Tick. When the time runs out, a signal handler hides the offer and adds
 * seconds. Whether the level is finished is read from the game's state alone.
 */
#include "tests/drive/GameSimulationController.h"

#include <algorithm>
#include <stdexcept>

#include "engine/physics/Collider.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IStateController.h"
#include "game/level/LevelTimeSignals.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/mapobjects/sources/RestoreableState.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/drive/TestInputManager.h"

namespace Drive {

using namespace Game::Level;

namespace {

// More of a resource than this is never wanted.
constexpr int plenty = 100;
constexpr float boughtSeconds = 15;

}  // namespace

// Any other input manager leaves a null pointer here, which goes unnoticed until Tick throws.
GameSimulationController::GameSimulationController(Game::Managers::InputManager::IInputManager& inputManager,
                                                   Game::Managers::GameManager::GameManager& gameManager,
                                                   Engine::SignalBus& signalBus,
                                                   Game::UI::GameWindowManager& windowManager)
    : _inputManager(dynamic_cast<TestInputManager*>(&inputManager)),
      _gameManager(gameManager),
      _signalBus(signalBus),
      _windowManager(windowManager) {}

void GameSimulationController::InjectSceneContext(Engine::Container& container) {
    _interactableManager = &container.Resolve<IInteractableManager>();
    _taskManager = &container.Resolve<ITaskManager>();
    _resourceManager = &container.Resolve<IResourceManager>();
    // The handler holds this, so the subscription hangs on _lifetime, which Dispose ends.
    _signalBus.Subscribe<Game::Managers::TimeManager::TimeoutSignal>(_lifetime,
                                                                     [this](auto&) { OnTimeout(); });
}

void GameSimulationController::Dispose() {
    _lifetime.End();
}

bool GameSimulationController::IsSimulationFinished() const {
    return _gameManager.GetCurrentState() == Game::Managers::GameManager::GameState::Victory;
}

void GameSimulationController::OnTimeout() {
    _windowManager.Hide<Game::UI::FailPromoWindow>();
    _signalBus.Fire(IncreaseLevelTimeSignal{boughtSeconds});
}

// A single provided resource above plenty turns a source down, even if it gives others that are
// short: with 101 of one and 0 of another it is left alone, with exactly 100 it is still
// collected. Whatever isn't in a RestoreableState passes.
bool GameSimulationController::NeedsCollecting(const IInteractableTarget& target) const {
    auto* controller = target.GetObject().Find<IStateController>();
    auto* source = dynamic_cast<Game::MapObjects::RestoreableState*>(
        controller ? controller->GetCurrentState() : nullptr);
    return !source || std::ranges::none_of(source->GetProvidedResources(), [this](auto& stack) {
        return _resourceManager->GetResourceCount(stack.ResourceType) > plenty;
    });
}

bool GameSimulationController::IsWorthATap(const IInteractableTarget& target) const {
    auto* work = target.GetObject().Find<ITaskTarget>();
    return work && _taskManager->CheckTaskNotDuplicated(*work) && target.IsInteractable() &&
           target.IsAvailable() && NeedsCollecting(target) &&
           !_taskManager->CheckFreeWorkerAvailable(*work).empty();
}

void GameSimulationController::Tick() {
    if (!_inputManager) throw std::logic_error("Only a scene made for tests can be clicked.");
    const auto targets = _interactableManager->GetInteractableTargets();
    const auto next = std::ranges::find_if(targets, [this](auto* target) { return IsWorthATap(*target); });
    if (next == targets.end()) return;
    auto* area = (*next)->GetObject().FindInChildren<Engine::Collider>(false);
    // A target without a collider costs the whole tick, as no other is tried.
    if (area) _inputManager->Click(Engine::Vec3(area->GetBounds().Center(), 0));
}

}  // namespace Drive
