/*
 * Runs the login from the click to its outcome. The click checks the network, covers the game with
 * a loading window and starts the login at the SDK; success, failure and a missing network all end
 * in Finish, which swaps this window for the result window and reports to analytics. The loading
 * window belongs to the global window manager, the other two to the menu's.
 */
#include "game/menu/login/FacebookLoginWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/menu/login/FacebookLoginResultWindow.h"
#include "game/rewards/login/FacebookSDK.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Systems::AnalyticsSystem::EFBConnectionResult;

BRENNVALE_COMPONENT(FacebookLoginWindow, StandardWindow);

void FacebookLoginWindow::Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                                    const Systems::LocalizationSystem& localizationSystem,
                                    Systems::FacebookSDKSystem::FacebookSDK& facebookSdk,
                                    const Managers::NetworkManager::INetworkManager& networkManager) {
    _menuWindows = &windowManager;
    _globalWindows = &globalWindows;
    _localizationSystem = &localizationSystem;
    _facebookSdk = &facebookSdk;
    _networkManager = &networkManager;
    Register(windowManager);
    OnClick(_closeButton.Get(), [this] { Close(); });
    OnClick(_facebookButton.Get(), [this] { OnFacebookClick(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &FacebookLoginWindow::Localize);
    // Has to follow the assignments above, because Localize reads both the localization and the
    // gift count of the SDK.
    Localize();
}

void FacebookLoginWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CloseButton", _closeButton)("FacebookButton", _facebookButton)("GiftText", _giftText);
}

void FacebookLoginWindow::Localize() {
    _giftText->SetText(
        _localizationSystem->_("ui.window.login.gift"_text, {std::to_string(_facebookSdk->GetGiftCount())}));
}

void FacebookLoginWindow::Show() {
    BeginVisit(Systems::AnalyticsSystem::EScreenType::FacebookLogin);
    Open();
    FadeIn();
}

void FacebookLoginWindow::OnFacebookClick() {
    if (IsClosing()) return;
    // Without a network the login is not started at all, and the player gets the same error window
    // as after a failed one.
    if (!_networkManager->IsNetworkAviability()) return Finish(EFBConnectionResult::Fail);
    _globalWindows->Show<InfinityLoadingWindow>();
    const auto owner = GetLifetime().GetToken();
    _facebookSdk->Login()
        .Finally([windows = _globalWindows] { windows->Hide<InfinityLoadingWindow>(); })
        .Then([this] { Finish(EFBConnectionResult::Success); }, owner)
        .Catch([this] { Finish(EFBConnectionResult::Fail); }, owner);
}

void FacebookLoginWindow::Finish(EFBConnectionResult result) {
    const bool isSuccess = result == EFBConnectionResult::Success;
    Close();
    // The callback of the parameters stays empty, so the exit button there does nothing but close.
    _menuWindows->Show<FacebookLoginResultWindow>({isSuccess ? LoginResult::Success : LoginResult::Error});
    if (GetAnalytics())
        GetAnalytics()->Report(
            Systems::AnalyticsSystem::FBConnection{result, isSuccess ? _facebookSdk->GetGiftCount() : 0});
}

}  // namespace Game::UI
