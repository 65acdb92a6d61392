/*
 * Asks before the text window comes up: a yes closes this window and opens FeedbackInputWindow,
 * the two other buttons just close. The parameters are not used here but passed through.
 */
#include "game/menu/settings/FeedbackWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/menu/settings/FeedbackInputWindow.h"
#include "game/records/EScreenType.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(FeedbackWindow, StandardWindow);

void FeedbackWindow::Construct(MenuWindowManager& windowManager) {
    _menuWindows = &windowManager;
    Register(windowManager);
    OnClick(_feedbackButton.Get(), [this] { OnFeedbackClick(); });
    OnClick(_closeButton.Get(), [this] { Close(); });
    OnClick(_laterButton.Get(), [this] { Close(); });
}

void FeedbackWindow::Fields(Engine::FieldVisitor& visit) {
    visit("FeedbackButton", _feedbackButton)("CloseButton", _closeButton)("LaterButton", _laterButton);
}

void FeedbackWindow::Show() {
    BeginVisit(Systems::AnalyticsSystem::EScreenType::Feedback);
    Open();
    FadeIn();
}

void FeedbackWindow::OnFeedbackClick() {
    if (IsClosing()) return;
    Close();
    // They go on unchanged, so the rating reaches the mail's subject and the label the next
    // window.
    _menuWindows->Show<FeedbackInputWindow>(_params);
}

}  // namespace Game::UI
