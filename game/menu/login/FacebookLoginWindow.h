#pragma once

#include "game/records/EFBConnectionResult.h"
#include "game/windows/StandardWindow.h"

namespace Engine {
class Label;
}
namespace Game::Managers::NetworkManager {
class INetworkManager;
}
namespace Game::Systems {
class LocalizationSystem;
}
namespace Game::Systems::FacebookSDKSystem {
class FacebookSDK;
}

namespace Game::UI {

class MenuWindowManager;
class WindowManager;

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
    void Finish(Systems::AnalyticsSystem::EFBConnectionResult result);

    MenuWindowManager* _menuWindows = nullptr;
    WindowManager* _globalWindows = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Button> _facebookButton;
    Engine::Link<Engine::Label> _giftText;
};

}  // namespace Game::UI
