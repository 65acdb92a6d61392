/*
 * Two menu buttons that share one source of truth, the login state of the Facebook SDK. Both read
 * it anew in UpdateState, once at Start and again after each login signal, and show or hide their
 * own objects by it. A click opens the login window from the first and the profile window from the
 * second.
 */
#include "game/menu/login/AccountButtons.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/menu/login/FacebookLoginWindow.h"
#include "game/menu/login/FacebookProfileChangedWindow.h"
#include "game/rewards/login/FacebookSDK.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Systems::FacebookSDKSystem::FacebookLoginChangedSignal;

BRENNVALE_COMPONENT(UIFacebookLogin, UIButton);
BRENNVALE_COMPONENT(UIFacebookUserProfile, UIButton);

void UIFacebookLogin::Construct(const Systems::FacebookSDKSystem::FacebookSDK& facebookSdk) {
    _facebookSdk = &facebookSdk;
    GetSignalBus().Subscribe<FacebookLoginChangedSignal>(this, &UIFacebookLogin::UpdateState);
}

void UIFacebookLogin::UpdateState() {
    // While the SDK is not initialized and nobody is logged in, neither this button nor the
    // profile is shown.
    GetObject().SetActive(_facebookSdk->IsInitialized() && !_facebookSdk->IsLoggedIn());
}

void UIFacebookLogin::OnButtonClick() {
    GetMenuWindows().Show<FacebookLoginWindow>();
}

void UIFacebookUserProfile::Construct(const Systems::FacebookSDKSystem::FacebookSDK& facebookSdk) {
    _facebookSdk = &facebookSdk;
    GetSignalBus().Subscribe<FacebookLoginChangedSignal>(this, &UIFacebookUserProfile::UpdateState);
}

void UIFacebookUserProfile::Fields(Engine::FieldVisitor& visit) {
    visit("Nickname", _nickname)("Avatar", _avatar);
}

void UIFacebookUserProfile::UpdateState() {
    GetObject().SetActive(_facebookSdk->IsLoggedIn());
    _nickname->SetText(_facebookSdk->GetUsername());
    // Without an avatar the image keeps the sprite that it had. The name has no such check and is
    // written even while the button is hidden.
    if (auto avatar = _facebookSdk->GetAvatar()) _avatar->SetSprite(avatar);
}

void UIFacebookUserProfile::OnButtonClick() {
    GetMenuWindows().Show<FacebookProfileChangedWindow>();
}

}  // namespace Game::UI
