/*
 * Adds only its registration with the game scene's window manager to the standard window.
 */
#include "game/windows/TutorialWindow.h"

#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(TutorialWindow, StandardWindow);

void TutorialWindow::Construct(GameWindowManager& windowManager) {
    Register(windowManager);
}

}  // namespace Game::UI
