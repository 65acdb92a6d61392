#pragma once

#include <memory>
#include <regex>
#include <string>

#include "engine/Forward.h"
#include "engine/async/Promise.h"
#include "engine/container/Hooks.h"
#include "engine/render/Sprite.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/Forward.h"
#include "game/rewards/Forward.h"

namespace Engine {
class RoutineRunner;
}
namespace Services {
class ISocialLogin;
struct ProfileAnswer;
}  // namespace Services

namespace Game::Systems::FacebookSDKSystem {

// The player has logged in or out, or his name or picture is another one.
struct FacebookLoginChangedSignal {};

struct FacebookSettings {
    // What a single character of a name may be.
    std::string AllowedCharactersMask = "[0-9a-zA-Z-_.]";
    // Coins for the first login.
    int LoginGift = 150;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's account at a social network. Name, e-mail and picture are kept in the save, so that they can
// be shown offline and after a logout. The first login of each account on this device earns coins.
class FacebookSDK final : public Engine::IInitializable {
public:
    FacebookSDK(const FacebookSettings& settings, Services::ISocialLogin& service,
                Managers::SaveManager::ISaveManager& saveManager, Rewards::RewardGiver& rewardGiver,
                Engine::SignalBus& signalBus, Engine::RoutineRunner& routines,
                AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;

    // Without it no login is offered.
    bool IsInitialized() const { return _isInitialized; }
    bool IsLoggedIn() const;
    // Rejected with the service's own words, which are empty if the player has cancelled.
    Engine::Promise<> Login();
    Engine::Promise<> Logout();

    std::string GetUsername() const;
    std::string GetEmail() const;
    // Null before the first picture has come.
    Engine::SpritePtr GetAvatar() const { return _avatar; }
    // It stays, also when the network has another one.
    void SetNewName(const std::string& newName);
    bool IsMatchChar(char character) const;
    int GetGiftCount() const { return _settings.LoginGift; }

private:
    void OnLoggedIn(const std::string& userId);
    void GiveOnce(const std::string& userId);
    void RequestProfile();
    void OnProfile(const Services::ProfileAnswer& answer);
    void OnPicture(const Services::ProfileAnswer& answer);
    std::shared_ptr<FacebookLoginSettings> Load() const;
    void Store(std::shared_ptr<FacebookLoginSettings> profile, bool force);
    void ShowAvatar();

    const FacebookSettings& _settings;
    Services::ISocialLogin& _service;
    Managers::SaveManager::ISaveManager& _saveManager;
    Rewards::RewardGiver& _rewardGiver;
    Engine::SignalBus& _signalBus;
    Engine::RoutineRunner& _routines;
    AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    std::regex _allowedCharacters;
    Engine::SpritePtr _avatar;
    bool _isInitialized = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::FacebookSDKSystem
