/*
 * Asks a question and runs the action of the chosen button. `SetParams` keeps the record and
 * writes its texts; the click handlers read the actions only when clicked, so one window serves
 * many questions.
 */
#include "game/windows/GenericDialogWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(GenericDialogWindow, StandardWindow);

void GenericDialogWindow::Construct(WindowManager& windowManager) {
    Register(windowManager);
    OnClick(_yesButton.Get(), [this] { Answer(_param.YesAction); });
    OnClick(_noButton.Get(), [this] { Answer(_param.NoAction); });
    OnClick(_cancelButton.Get(), [this] {
        // The cross has no action of its own: it borrows that of yes or of no.
        Answer(_param.CancelAction == EDialogCancelAction::Yes ? _param.YesAction : _param.NoAction);
    });
}

void GenericDialogWindow::Fields(Engine::FieldVisitor& visit) {
    visit("YesButton", _yesButton)("NoButton", _noButton)("CancelButton", _cancelButton)(
        "HeaderText", _headerText)("DescriptionText", _descriptionText)("YesText", _yesText)("NoText",
                                                                                             _noText);
}

void GenericDialogWindow::SetParams(Params params) {
    _param = std::move(params);
    _headerText->SetText(_param.Header);
    _descriptionText->SetText(_param.Description);
    _yesText->SetText(_param.Yes);
    _noText->SetText(_param.No);
}

// Taken by value, so that the function stays alive if it replaces `_param` while it runs.
void GenericDialogWindow::Answer(std::function<void()> action) {
    // A click during closing must not run an action again.
    if (IsClosing()) return;
    if (action) action();
    Close();
}

}  // namespace Game::UI
