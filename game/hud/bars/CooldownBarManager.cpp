/*
 * Shows a bar for a resting state from its start signal to its stop signal, and hides or shows all
 * bars as the game state changes.
 */
#include "game/hud/bars/CooldownBarManager.h"

#include "game/level/Bars.h"

namespace Game::UI {

using namespace Level;

void CooldownBarManager::Initialize() {
    BarManager::Initialize();
    On<CooldownStartSignal>([this](const CooldownStartSignal& signal) {
        // A repeated start keeps the bar and the time it has counted, whereas Show would replace
        // it.
        if (FindBar(&signal.State)) return;
        // The rest may be partly over: with a MaxTime of 10 and a Time of 4 the progress is 0.6,
        // and GetFill turns it into 0.4.
        Show(&signal.State, signal.State.GetRoundProgressBarPosition(), {signal.MaxTime, signal.Time});
    });
    On<CooldownStopSignal>([this](auto& signal) { Remove(&signal.State); });
}

void CooldownBarManager::ToggleVisibility(bool isVisible) {
    ForEachBar([isVisible](ProgressBar& bar) { bar.GetObject().SetActive(isVisible); });
}

void CooldownBarManager::OnGameStateChanged(GameState state) {
    BarManager::OnGameStateChanged(state);
    if (state == GameState::PreGameplay) ToggleVisibility(false);
    if (state == GameState::Gameplay) ToggleVisibility(true);
}

}  // namespace Game::UI
