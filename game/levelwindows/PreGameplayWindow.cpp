/*
 * Shows and hides an overlay without a transition, by setting its group's alpha straight to 1 or
 * 0.
 */
#include "game/levelwindows/PreGameplayWindow.h"

#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PreGameplayWindow, StandardWindow);

void PreGameplayWindow::Construct(GameWindowManager& windowManager) {
    Register(windowManager);
}

void PreGameplayWindow::Show() {
    Open();
    GetGroup().SetAlpha(1);
}

void PreGameplayWindow::Hide() {
    // A tween still running on the group could overwrite the alpha set below.
    GetTweens().CompleteAll(&GetGroup());
    Disappear();
    GetGroup().SetAlpha(0);
}

}  // namespace Game::UI
