#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/menu/buttons/UIButton.h"
#include "game/rewards/Forward.h"

// One of the two is in the menu: the way to connect an account, or the account itself.
namespace Game::UI {

class UIFacebookLogin final : public UIButton {
public:
    void Construct(const Systems::FacebookSDKSystem::FacebookSDK& facebookSdk);
    void Start() override { UpdateState(); }

private:
    void UpdateState();
    void OnButtonClick() override;

    const Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
};

class UIFacebookUserProfile final : public UIButton {
public:
    void Construct(const Systems::FacebookSDKSystem::FacebookSDK& facebookSdk);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override { UpdateState(); }

private:
    void UpdateState();
    void OnButtonClick() override;

    const Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
    Engine::Link<Engine::Label> _nickname;
    Engine::Link<Engine::UiImage> _avatar;
};

}  // namespace Game::UI
