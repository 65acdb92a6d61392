/*
 * Mails the player's text over HTTP and tells him in a popup how it went. Show puts up the label,
 * OnSendClick refuses an empty text or else closes the window and sends, and the result arrives
 * later through Tell, which uses the global windows as this one has been closed by then. The
 * subject carries the version and the level.
 */
#include "game/menu/settings/FeedbackInputWindow.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/TextInput.h"
#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/core/network/WebMailSender.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/records/EScreenType.h"
#include "game/shared/GameVersion.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(FeedbackInputWindow, StandardWindow);

void FeedbackInputWindow::Construct(
    WindowManager& globalWindows, MenuWindowManager& windowManager,
    const Managers::PackManager::UrlSettings& urls, const Managers::VersionManager::GameVersion& version,
    const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
    const Managers::ABTestManager::ABTestManager& abTestManager,
    const Systems::AnalyticsSystem::AnalyticsGlobalContext& analyticsContext, Engine::HttpClient& http) {
    _globalWindows = &globalWindows;
    _urls = &urls;
    _version = &version;
    _remoteSettings = &remoteSettings;
    _abTestManager = &abTestManager;
    _analyticsContext = &analyticsContext;
    _http = &http;
    Register(windowManager);
    OnClick(_sendButton.Get(), [this] { OnSendClick(); });
    OnClick(_closeButton.Get(), [this] { OnCloseClick(); });
    OnClick(_cancelButton.Get(), [this] { OnCloseClick(); });
}

void FeedbackInputWindow::Fields(Engine::FieldVisitor& visit) {
    visit("SendButton", _sendButton)("CloseButton", _closeButton)("CancelButton", _cancelButton)(
        "LabelText", _labelText)("FeedbackText", _feedbackText);
}

void FeedbackInputWindow::Show() {
    // The text field is left as it is, so a text from an earlier sending shows up again.
    _labelText->SetText(_params.Label);
    BeginVisit(Systems::AnalyticsSystem::EScreenType::Support);
    Open();
    FadeIn();
}

void FeedbackInputWindow::OnCloseClick() {
    Close();
    // Giving up throws the text away; sending doesn't.
    _feedbackText->SetText("");
}

void FeedbackInputWindow::OnSendClick() {
    if (IsClosing()) return;
    // The window stays open here. Blanks alone are not empty and get sent.
    if (_feedbackText->GetText().empty()) return Tell("ui.support_empty"_text);
    Close();
    // Both outcomes are tied to the window's lifetime by the token, as their lambdas use this.
    Systems::WebMailSender::SendMail(*_http, _urls->UrlFirebaseSendEmailFunction, GetSubject(),
                                     _feedbackText->GetText())
        .Then([this] { Tell("ui.support_message"_text); }, GetLifetime().GetToken())
        .Catch([this] { Tell("ui.support_failed"_text); }, GetLifetime().GetToken());
}

void FeedbackInputWindow::Tell(const Engine::TextKey& message) {
    _globalWindows->Show<GenericErrorWindow>({message});
}

std::string FeedbackInputWindow::GetSubject() const {
    // With the rating "Bad rating ", versions 1.2 and 34, test string A1 and level 7 this gives
    // "Brennvale: Bad rating 1.2.34 A1 (L7)". The rating has to bring its own space; an empty one
    // leaves no gap.
    return fmt::format("Brennvale: {}{}.{} {} (L{})", _params.Rating, _version->ShortVersion(),
                       _remoteSettings->GetVersion(), _abTestManager->GetSupportUrlVersionString(),
                       _analyticsContext->GetCurrentLevel());
}

}  // namespace Game::UI
