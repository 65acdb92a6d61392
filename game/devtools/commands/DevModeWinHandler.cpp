/*
 * Wins the running level by a routine spread over time. The command handler checks the game state,
 * locks itself and starts ForceWin, which strikes the objects in two passes, announces the goals
 * as completed and unlocks the handler. Collect picks the objects for each pass through a filter
 * on their balance settings.
 */
#include "game/devtools/commands/DevModeWinHandler.h"

#include <algorithm>

#include "engine/signals/SignalBus.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Goals.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/mapobjects/StateController.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::GoalManager {

using Entities::EResourceType;
using Entities::ResourceStack;
using GameManager::GameState;
using MapObjects::StateController;

namespace {

constexpr double gemDelay = 0.5;

bool IsGem(const ResourceStack& stack) {
    return stack.ResourceType == EResourceType::HardGem;
}

// What only stands in the way gives nothing, and has to go too.
bool GivesNoGem(const StateController& object) {
    // Objects without balance settings pass neither filter. An empty Give list passes this one, as
    // none_of is true for an empty range.
    auto* balance = object.GetBalanceSettings();
    return balance && std::ranges::none_of(balance->Give, IsGem);
}

bool GivesOnlyGems(const StateController& object) {
    auto* balance = object.GetBalanceSettings();
    // The test for empty is needed because all_of is true for an empty range; without it, mere
    // obstacles would be struck in both passes. A list of a gem and something else passes neither
    // filter.
    return balance && !balance->Give.empty() && std::ranges::all_of(balance->Give, IsGem);
}

}  // namespace

DevModeWinHandler::DevModeWinHandler(Engine::SignalBus& signalBus, UI::GameWindowManager& windowManager,
                                     AsyncManager::AsyncManager& asyncManager,
                                     GameManager::GameManager& gameManager,
                                     Level::IInteractableManager& interactableManager)
    : _signalBus(signalBus),
      _windowManager(windowManager),
      _asyncManager(asyncManager),
      _gameManager(gameManager),
      _interactableManager(interactableManager) {}

void DevModeWinHandler::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &DevModeWinHandler::OnDevModeCommand);
}

void DevModeWinHandler::OnDevModeCommand(const DevModeCommandSignal& signal) {
    // While a ForceWin is under way, further Win commands are dropped, so two routines never
    // strike at once.
    if (signal.Command != DevModeCommandSignal::ECommand::Win || !_isEnabled) return;
    const auto state = _gameManager.GetCurrentState();
    // A level that has not begun is started first. In other states the command is refused before
    // the lock is set, so a later one still works.
    if (state == GameState::PreGameplay) {
        _gameManager.ChangeState(GameState::Gameplay);
    } else if (state != GameState::Gameplay) {
        return;
    }
    _isEnabled = false;
    _windowManager.Hide<UI::PauseWindow>();
    // The routine uses this handler's members across its waits, hence the lifetime passed along.
    _asyncManager.StartRoutine(ForceWin(), _lifetime);
}

Engine::Routine DevModeWinHandler::ForceWin() {
    // The list is made once, before the first wait. An object may be gone by its turn, so the weak
    // reference is tested each time.
    for (auto& object : Collect(GivesNoGem)) {
        // What regrows has been served already.
        if (object && object->IsInteractable()) object->ApplyHammerBonus(1);
        co_await Engine::Seconds(0.01);
    }
    co_await Engine::Seconds(gemDelay);
    // Collected only now, so that the list reflects what the first pass has left or brought forth.
    for (auto& object : Collect(GivesOnlyGems)) {
        if (object) object->ApplyHammerBonus(1);
        co_await Engine::Seconds(0.1);
    }
    co_await Engine::Seconds(gemDelay);
    // Fired whatever the goals' actual state.
    _signalBus.Fire(Level::AllGoalsCompletedSignal{});
    _isEnabled = true;
}

std::vector<Engine::Weak<StateController>> DevModeWinHandler::Collect(Filter filter) const {
    std::vector<Engine::Weak<StateController>> found;
    // Targets that are no StateController are left out by the cast.
    for (auto* target : _interactableManager.GetInteractableTargets()) {
        auto* object = dynamic_cast<StateController*>(target);
        if (object && filter(*object)) found.emplace_back(*object);
    }
    return found;
}

}  // namespace Game::Managers::GoalManager
