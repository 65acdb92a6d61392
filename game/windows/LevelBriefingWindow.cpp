/*
 * Offers to play again or to leave for the menu. Each button asks the game manager for another
 * state, and the window itself loads nothing.
 */
#include "game/windows/LevelBriefingWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/core/flow/GameManager.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(LevelBriefingWindow, StandardWindow);

void LevelBriefingWindow::Construct(GameWindowManager& windowManager,
                                    Managers::GameManager::GameManager& gameManager) {
    _gameManager = &gameManager;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { OnCancelClick(); });
    OnClick(_playButton.Get(), [this] { OnPlayClick(); });
}

void LevelBriefingWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CancelButton", _cancelButton)("PlayButton", _playButton);
}

void LevelBriefingWindow::OnCancelClick() {
    // Closes first, while the window is still there; the change of state may take its scene away.
    Close();
    _gameManager->ChangeState(GameState::Menu);
}

// The level's scene goes, and this window with it.
void LevelBriefingWindow::OnPlayClick() {
    _gameManager->ChangeState(GameState::LevelLoading);
}

}  // namespace Game::UI
