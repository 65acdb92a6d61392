/*
 * Shows the briefing after a level, lighting the time-up notice only when the game state is
 * GameOver, and makes cancel lead back to the menu state.
 */
#include "game/levelwindows/briefing/LevelBriefingWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "game/core/flow/GameManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(LevelBriefingWindow, BaseBriefingWindow);

void LevelBriefingWindow::Construct(GameWindowManager& windowManager) {
    Register(windowManager);
}

void LevelBriefingWindow::Fields(Engine::FieldVisitor& visit) {
    BaseBriefingWindow::Fields(visit);
    visit("TimeUp", _timeUp);
}

void LevelBriefingWindow::Show() {
    BaseBriefingWindow::Show();
    if (_timeUp)
        _timeUp->SetActive(GetGameManager().GetCurrentState() == Managers::GameManager::GameState::GameOver);
}

void LevelBriefingWindow::OnCancelClick() {
    // While CanChoose says no, the click is dropped, so neither the closing nor the change of
    // state runs.
    if (!CanChoose()) return;
    Close();
    GetGameManager().ChangeState(Managers::GameManager::GameState::Menu);
}

}  // namespace Game::UI
