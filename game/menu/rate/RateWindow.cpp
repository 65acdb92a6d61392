/*
 * Shows the question for a rating and acts on one of three answers. A good one opens the store and
 * later a popup of thanks, a bad one leads to FeedbackWindow, and both go through Answer, which
 * reports them and makes RateManager stop asking. Later just closes, unless the toggle is on. The
 * three click handlers give up if the window is closing already, so that a second tap can't count
 * twice.
 */
#include "game/menu/rate/RateWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/platform/System.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/menu/rate/RateManager.h"
#include "game/menu/settings/FeedbackWindow.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/records/EScreenType.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::RateManager::ERateTrigger;
using Managers::RateManager::ERating;

namespace {

// The store opens over the game first.
constexpr double thanksSeconds = 0.5;

// Lives as long as the game: the player may leave the menu meanwhile.
Engine::Routine Thank(WindowManager& windows, IUIIconLocator& icons,
                      const Systems::LocalizationSystem& texts) {
    co_await Engine::Seconds(thanksSeconds);
    // The empty token leaves the request without a tie to a lifetime, and the lambda holds
    // references, so the windows and texts must still be there when the icon comes.
    icons.GetIconToStringAsync("ChiefLike", {}, [&windows, &texts](const Engine::SpritePtr& icon) {
        windows.Show<GenericPopupWindow>(
            {texts._("ui.popup.rate_thanks.header"_text), texts._("ui.popup.rate_thanks.text"_text),
             texts._("ui.button.ok"_text), Systems::AnalyticsSystem::EScreenType::Rate, icon, nullptr});
    });
}

}  // namespace

BRENNVALE_COMPONENT(RateWindow, StandardWindow);

void RateWindow::Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                           IUIIconLocator& iconLocator, Managers::RateManager::RateManager& rateManager,
                           const Systems::LocalizationSystem& localizationSystem,
                           Managers::AsyncManager::AsyncManager& asyncManager,
                           const Managers::PackManager::UrlSettings& urls) {
    _menuWindows = &windowManager;
    _globalWindows = &globalWindows;
    _iconLocator = &iconLocator;
    _rateManager = &rateManager;
    _localizationSystem = &localizationSystem;
    _asyncManager = &asyncManager;
    _urls = &urls;
    Register(windowManager);
    OnClick(_rateButton.Get(), [this] { OnRateClick(); });
    OnClick(_badButton.Get(), [this] { OnBadClick(); });
    OnClick(_laterButton.Get(), [this] { OnLaterClick(); });
}

void RateWindow::Fields(Engine::FieldVisitor& visit) {
    visit("RateButton", _rateButton)("BadButton", _badButton)("LaterButton", _laterButton)("NeverToggle",
                                                                                           _neverToggle);
}

void RateWindow::Show() {
    // Who comes from the settings was not disturbed.
    _neverToggle->GetObject().SetActive(_currentParam.Trigger != ERateTrigger::Settings);
    // Reset on each opening. A hidden toggle thus stays off, and OnLaterClick doesn't end the
    // questions for a player who came from the settings.
    _neverToggle->SetOn(false);
    Open();
    FadeIn();
}

void RateWindow::Answer(ERating rating) {
    if (GetAnalytics())
        GetAnalytics()->Report(Systems::AnalyticsSystem::RateV2{_currentParam.Trigger, rating});
    // Runs for a bad rating too, and without analytics as well, so either answer ends the
    // questions.
    _rateManager->Rated();
}

void RateWindow::OnRateClick() {
    if (IsClosing()) return;
    Close();
    Answer(ERating::Good);
    Engine::System::OpenUrl(_urls->GetStorePage());
    // Started on the async manager rather than on this window, with the services passed as
    // arguments, so that nothing in the routine needs the window.
    _asyncManager->StartRoutine(Thank(*_globalWindows, *_iconLocator, *_localizationSystem),
                                _asyncManager->GetLifetime());
}

void RateWindow::OnBadClick() {
    if (IsClosing()) return;
    Close();
    // The space at the end parts the words from the version number that follows them in the mail's
    // subject.
    _menuWindows->Show<FeedbackWindow>(
        {"Bad rating ", _localizationSystem->_("ui.window.feedbackinput.feedback"_text)});
    Answer(ERating::Bad);
}

void RateWindow::OnLaterClick() {
    if (IsClosing()) return;
    Close();
    if (_neverToggle->IsOn()) _rateManager->Rated();
}

}  // namespace Game::UI
