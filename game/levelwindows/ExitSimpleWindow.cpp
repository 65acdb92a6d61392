/*
 * Wires three buttons of a confirmation window: no and cancel merely close it, while yes also
 * hides the pause window and shows the briefing.
 */
#include "game/levelwindows/ExitSimpleWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ExitSimpleWindow, StandardWindow);

void ExitSimpleWindow::Construct(GameWindowManager& windowManager) {
    _windowManager = &windowManager;
    Register(windowManager);
    OnClick(_yesButton.Get(), [this] { OnYesClick(); });
    OnClick(_noButton.Get(), [this] { Close(); });
    OnClick(_cancelButton.Get(), [this] { Close(); });
}

void ExitSimpleWindow::Fields(Engine::FieldVisitor& visit) {
    visit("YesButton", _yesButton)("NoButton", _noButton)("CancelButton", _cancelButton);
}

void ExitSimpleWindow::OnYesClick() {
    // The buttons may still be clicked while the window closes; without this a second click would
    // hide and show the other windows again.
    if (IsClosing()) return;
    Close();
    _windowManager->Hide<PauseWindow>();
    _windowManager->Show<LevelBriefingWindow>();
}

}  // namespace Game::UI
