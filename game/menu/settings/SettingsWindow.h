/*
 * Declares the settings window, which works on services that it borrows rather than creates.
 * Construct receives them as references, and the private fields have a matching pointer for each,
 * const where the window may only read. The click and login handlers take no arguments, so
 * whatever they need has to come from those fields. The support path goes through a future,
 * because the answer whether a mail program has opened comes later than the click.
 */
#pragma once

#include <future>

#include "engine/Forward.h"
#include "game/analytics/Forward.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::Systems::AnalyticsSystem {
// Declared by name only, since this header holds it just by reference and pointer; code that calls
// into it needs the full definition.
class AnalyticsPropertiesHandler;
}

namespace Game::UI {

// Music and sounds, the player's account, and the ways to the makers of the game.
class SettingsWindow final : public StandardWindow {
public:
    // Has to run before anything that follows the service pointers, because they are null by
    // default.
    void Construct(MenuWindowManager& windowManager, WindowManager& globalWindows,
                   const Systems::LocalizationSystem& localizationSystem,
                   Systems::FacebookSDKSystem::FacebookSDK& facebookSdk,
                   Managers::AudioManager::AudioSettings& audioSettings,
                   const Systems::AnalyticsSystem::AnalyticsGlobalContext& analyticsContext,
                   const Systems::AnalyticsSystem::AnalyticsPropertiesHandler& analyticsProperties,
                   const Managers::VersionManager::GameVersion& version,
                   const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                   const Managers::ABTestManager::ABTestManager& abTestManager,
                   const Managers::PackManager::UrlSettings& urls,
                   Systems::PremiumMarket::InAppManager& inAppManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

private:
    void OnLoginChanged();
    void OnPrivacyClick();
    void OnSupportClick();
    void OnRateClick();
    void OnFacebookClick();
    std::string GetSupportAddress() const;
    // Thanks the player, or says where to write if no mail program has opened.
    Engine::Routine ConfirmSupport(std::future<bool> hasOpened);

    // Raw pointers do not keep their targets alive, so each service has to outlive the window's
    // use of it.
    MenuWindowManager* _menuWindows = nullptr;
    WindowManager* _globalWindows = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    Systems::FacebookSDKSystem::FacebookSDK* _facebookSdk = nullptr;
    // Not const, unlike the version or the addresses, so the window can change the audio settings
    // through it.
    Managers::AudioManager::AudioSettings* _audioSettings = nullptr;
    const Systems::AnalyticsSystem::AnalyticsGlobalContext* _analyticsContext = nullptr;
    const Systems::AnalyticsSystem::AnalyticsPropertiesHandler* _analyticsProperties = nullptr;
    const Managers::VersionManager::GameVersion* _version = nullptr;
    const Managers::RemoteSettingsManager::RemoteSettingsManager* _remoteSettings = nullptr;
    const Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
    const Managers::PackManager::UrlSettings* _urls = nullptr;
    Systems::PremiumMarket::InAppManager* _inAppManager = nullptr;
    Engine::Link<Engine::Button> _exitButton;
    Engine::Link<Engine::Button> _musicButton;
    Engine::Link<Engine::Button> _soundButton;
    Engine::Link<Engine::Button> _privacyButton;
    Engine::Link<Engine::Button> _supportButton;
    Engine::Link<Engine::Button> _rateButton;
    Engine::Link<Engine::Button> _facebookButton;
    Engine::Link<Engine::Label> _facebookText;
    // Nobody needs it while the store restores purchases by itself.
    Engine::Link<Engine::Button> _restorePurchasesButton;
};

}  // namespace Game::UI
