/*
 * Writes the level's progress into a label when the game is paused during play. The figures are
 * taken once, at the signal, and are not followed afterwards.
 */
#include "game/devtools/panel/UIDevProgressDisplay.h"

#include <fmt/format.h>

#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/analytics/AnalyticsLevelContext.h"
#include "game/core/flow/GameManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIDevProgressDisplay, Engine::Component);

void UIDevProgressDisplay::Construct(Engine::SignalBus& signalBus,
                                     const Managers::GameManager::GameManager& gameManager,
                                     const Systems::AnalyticsSystem::AnalyticsLevelContext& level) {
    _gameManager = &gameManager;
    _level = &level;
    signalBus.Subscribe<Managers::GameManager::GamePauseChangedSignal>(this,
                                                                       &UIDevProgressDisplay::OnGamePaused);
}

void UIDevProgressDisplay::OnGamePaused(const Managers::GameManager::GamePauseChangedSignal& signal) {
    // The signal comes for the end of a pause too, with Flag false, and a pause may fall outside
    // Gameplay. In both cases the label keeps its last text.
    if (!signal.Flag || _gameManager->GetCurrentState() != Managers::GameManager::GameState::Gameplay) return;
    // Only the first figure gets a percent sign; the other two are an amount against its total.
    GetObject().Find<Engine::Label>()->SetText(
        fmt::format("Level progress: {}%\nSpent: {}/{}\nBlocked: {}/{}", _level->GetCurrentSpentProgress(),
                    _level->GetResourceProgress(), _level->GetTotalResources(), _level->GetBlockedProgress(),
                    _level->GetBlockedTotal()));
}

}  // namespace Game::UI
