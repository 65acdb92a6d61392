/*
 * Tells the map by signals which touches to take during a tutorial. A step sets the filter, text
 * with more pages blocks the map through EnableBlocked, and a return to the menu lifts that block.
 */
#include "game/tutorials/overlay/InputBlockedHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using namespace Level;
using Managers::GameManager::GameStateChangedSignal;

namespace {
constexpr float restSeconds = 0.5f;
}

void InputBlockedHandler::Initialize() {
    _signalBus.Subscribe<GameStateChangedSignal>(this, &InputBlockedHandler::OnGameStateChanged);
}

void InputBlockedHandler::SetFilterObjects(const std::vector<Engine::Object*>& objects,
                                           ETutorialState state) {
    const bool isFiltered = TutorialRules::Of(state).IsFiltered;
    // An unfiltered step sends an empty list, which also clears the filter of the step before it.
    _signalBus.Fire(InputFilterSignal{isFiltered ? objects : std::vector<Engine::Object*>()});
    if (!isFiltered) _signalBus.Fire(InputDelaySignal{restSeconds});
}

void InputBlockedHandler::SetFilterObjects() {
    _signalBus.Fire(InputFilterSignal{});
}

void InputBlockedHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    // The menu can be reached while pages are still unread, and then nobody turns to the last one,
    // which would lift the block.
    if (signal.NewGameState == Managers::GameManager::GameState::Menu) DisableBlocked();
}

}  // namespace Game::UI
