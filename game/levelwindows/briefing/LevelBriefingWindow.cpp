#include "game/levelwindows/briefing/LevelBriefingWindow.h"

#include "game/core/flow/GameManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(LevelBriefingWindow, BaseBriefingWindow);

void LevelBriefingWindow::Construct(GameWindowManager& windowManager) {
    Register(windowManager);
}

void LevelBriefingWindow::OnCancelClick() {
    if (!CanChoose()) return;
    Close();
    GetGameManager().ChangeState(Managers::GameManager::GameState::Menu);
}

}  // namespace Game::UI
