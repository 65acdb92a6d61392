/*
 * Runs the settings window: sound and music switches, privacy page, support mail, rating and
 * Facebook login. Construct stores the services, wires the buttons and sets the login text, which
 * two signals then keep up to date. Rating and Facebook close this window and open another in the
 * menu, while privacy and support leave it open. Support takes the longest way: it asks the system
 * to open a mail address, and a routine looks at the result a second later to pick the message.
 */
#include "game/menu/settings/SettingsWindow.h"

#include <fmt/format.h>

#include "engine/data/Encoding.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/analytics/handlers/AnalyticsPropertiesHandler.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/AudioSettings.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/menu/login/FacebookLoginWindow.h"
#include "game/menu/login/FacebookProfileChangedWindow.h"
#include "game/menu/rate/RateWindow.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/rewards/login/FacebookSDK.h"
#include "game/rewards/market/InAppManager.h"
#include "game/shared/GameVersion.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {
namespace {

// The mail program opens over the game first, or it turns out that there is none.
constexpr double confirmationSeconds = 1;

}  // namespace

BRENNVALE_COMPONENT(SettingsWindow, StandardWindow);

void SettingsWindow::Construct(
    MenuWindowManager& windowManager, WindowManager& globalWindows,
    const Systems::LocalizationSystem& localizationSystem,
    Systems::FacebookSDKSystem::FacebookSDK& facebookSdk,
    Managers::AudioManager::AudioSettings& audioSettings,
    const Systems::AnalyticsSystem::AnalyticsGlobalContext& analyticsContext,
    const Systems::AnalyticsSystem::AnalyticsPropertiesHandler& analyticsProperties,
    const Managers::VersionManager::GameVersion& version,
    const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
    const Managers::ABTestManager::ABTestManager& abTestManager,
    const Managers::PackManager::UrlSettings& urls, Systems::PremiumMarket::InAppManager& inAppManager) {
    _menuWindows = &windowManager;
    _globalWindows = &globalWindows;
    _localizationSystem = &localizationSystem;
    _facebookSdk = &facebookSdk;
    _audioSettings = &audioSettings;
    _analyticsContext = &analyticsContext;
    _analyticsProperties = &analyticsProperties;
    _version = &version;
    _remoteSettings = &remoteSettings;
    _abTestManager = &abTestManager;
    _urls = &urls;
    _inAppManager = &inAppManager;
    Register(windowManager);
    OnClick(_exitButton.Get(), [this] { Close(); });
    OnClick(_soundButton.Get(), [this] { _audioSettings->ToggleSound(); });
    OnClick(_musicButton.Get(), [this] { _audioSettings->ToggleMusic(); });
    OnClick(_privacyButton.Get(), [this] { OnPrivacyClick(); });
    OnClick(_supportButton.Get(), [this] { OnSupportClick(); });
    OnClick(_rateButton.Get(), [this] { OnRateClick(); });
    OnClick(_facebookButton.Get(), [this] { OnFacebookClick(); });
    OnClick(_restorePurchasesButton.Get(), [this] { _inAppManager->RestorePurchases(); });
    _restorePurchasesButton->GetObject().SetActive(false);
    // A new language changes the login text as much as a login does, so both signals run the same
    // handler.
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &SettingsWindow::OnLoginChanged);
    GetSignalBus().Subscribe<Systems::FacebookSDKSystem::FacebookLoginChangedSignal>(
        this, &SettingsWindow::OnLoginChanged);
    // The signals tell of changes, so the text for the present state is set by hand. This needs
    // the localization and the Facebook service stored above.
    OnLoginChanged();
}

void SettingsWindow::Fields(Engine::FieldVisitor& visit) {
    visit("ExitButton", _exitButton)("MusicButton", _musicButton)("SoundButton", _soundButton)(
        "PrivacyButton", _privacyButton)("SupportButton", _supportButton)("RateButton", _rateButton)(
        "FacebookButton", _facebookButton)("FacebookText", _facebookText)("RestorePurchasesButton",
                                                                          _restorePurchasesButton);
}

void SettingsWindow::Show() {
    Open();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::Settings);
    FadeIn();
}

void SettingsWindow::OnLoginChanged() {
    _facebookText->SetText(_localizationSystem->_(_facebookSdk->IsLoggedIn()
                                                      ? "ui.mainmenu.facebook.connected"_text
                                                      : "ui.mainmenu.facebook.connect"_text));
}

void SettingsWindow::OnPrivacyClick() {
    // Analytics can be missing; the page opens all the same.
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::PrivacyButtonClick{});
    Engine::System::OpenUrl(_urls->UrlPrivacy);
}

void SettingsWindow::OnSupportClick() {
    const int level = _analyticsContext->GetCurrentLevel();
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::SupportButtonClick{level});
    // Opening gives back a future, so the click doesn't wait for the result; the routine takes it
    // over.
    StartRoutine(ConfirmSupport(Engine::System::OpenUrl(GetSupportAddress())));
}

// Parts of the version come from the server.
std::string SettingsWindow::GetSupportAddress() const {
    // With versions 1.2 and 34, test string A1, level 7 and an updated game the subject reads
    // "Brennvale: 1.2.34A1 (L7)U". The encoding keeps a space or & in those parts from breaking
    // the address; the spaces of the pattern itself are written as %20 already.
    return fmt::format(
        "mailto:{}?subject=Brennvale:%20{}.{}{}%20(L{}){}", _urls->SupportEmail,
        Engine::ToUrlPiece(_version->ShortVersion()), Engine::ToUrlPiece(_remoteSettings->GetVersion()),
        Engine::ToUrlPiece(_abTestManager->GetSupportUrlVersionString()),
        _analyticsContext->GetCurrentLevel(), _analyticsProperties->IsGameUpdated() ? "U" : "");
}

// The future comes by value and so lives in the routine across the wait; a reference could dangle
// by then.
Engine::Routine SettingsWindow::ConfirmSupport(std::future<bool> hasOpened) {
    co_await Engine::Seconds(confirmationSeconds);
    // Counts as failed only when the answer is there and is false. One that is still out after the
    // second is taken for success. Asking with a wait of zero keeps get from blocking, and get can
    // be called just once on a future.
    const bool hasFailed =
        hasOpened.wait_for(std::chrono::seconds(0)) == std::future_status::ready && !hasOpened.get();
    if (!hasFailed) co_return _globalWindows->Show<GenericErrorWindow>({"ui.support_message"_text});
    // He is given the address, as the message's argument, so that he can write by other means.
    _globalWindows->Show<GenericErrorWindow>(
        {.Message = "ui.support_no_mail"_text, .Arguments = {_urls->SupportEmail}});
}

void SettingsWindow::OnRateClick() {
    // A second tap while this window is closing must not open the next one twice.
    if (IsClosing()) return;
    Close();
    // This trigger makes RateWindow hide the toggle against further questions.
    _menuWindows->Show<RateWindow>({Managers::RateManager::ERateTrigger::Settings});
}

void SettingsWindow::OnFacebookClick() {
    if (IsClosing()) return;
    const bool isLoggedIn = _facebookSdk->IsLoggedIn();
    Close();
    // Logged in leads to the profile window, logged out to the login.
    if (isLoggedIn) return _menuWindows->Show<FacebookProfileChangedWindow>();
    _menuWindows->Show<FacebookLoginWindow>();
}

}  // namespace Game::UI
