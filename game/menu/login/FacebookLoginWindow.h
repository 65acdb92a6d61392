/*
 * Holds what a login needs between the click and the answer: the SDK, the network check and two
 * window managers. These pointers are null until Construct sets them, so it has to run before the
 * other methods that use them.
 */
#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/records/EFBConnectionResult.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Offers to connect the game with the player's account at a social network, and names the gift for that.
class FacebookLoginWindow final : public StandardWindow {
public:
    void Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                   const Systems::LocalizationSystem& localizationSystem,
                   Systems::FacebookSDKSystem::FacebookSDK& facebookSdk,
                   const Managers::NetworkManager::INetworkManager& networkManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    void Localize();
    void OnFacebookClick();
    // The common end of every attempt; whatever is not Success counts as an error for the player.
    void Finish(Systems::AnalyticsSystem::EFBConnectionResult result);

    MenuWindowManager* _menuWindows = nullptr;
    // Used for the loading window alone, which is shown and hidden here apart from the menu's
    // windows.
    WindowManager* _globalWindows = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Button> _facebookButton;
    Engine::Link<Engine::Label> _giftText;
};

}  // namespace Game::UI
