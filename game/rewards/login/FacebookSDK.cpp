/*
 * Logs the player in and out through the social login service and keeps the name, email and
 * picture in the active storage. A successful login gives each user one gift, then requests the
 * profile; a session still there at the start only requests it. The two answers arrive separately:
 * each stores its part if it succeeded and fires the login signal, on which listeners can read the
 * profile again. The service's callbacks are tied to this object by the lifetime token.
 */
#include "game/rewards/login/FacebookSDK.h"

#include <algorithm>
#include <span>

#include "engine/async/RoutineRunner.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/render/Image.h"
#include "engine/render/Texture.h"
#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/FacebookLoginSettings.h"
#include "game/rewards/RewardGiver.h"
#include "game/shared/LogSystem.h"
#include "services/login/ISocialLogin.h"

namespace Game::Systems::FacebookSDKSystem {

namespace {

// Those who have had their gift, whichever profile they play with.
constexpr auto usersLoginKey = "fb_login_users";
constexpr auto profilePath = "/me?fields=name,email";
constexpr auto picturePath = "/me/picture?type=square&height=256&width=256";

// Taken by value: the promise has to live on in the coroutine after the caller has returned.
Engine::Routine ResolveLater(Engine::Promise<> promise) {
    co_await Engine::Seconds(0.5);
    promise.Resolve();
}

// Only a missing name gives the default; one that is there with an empty value stays empty.
std::string ValueOr(const Services::ProfileAnswer& answer, const std::string& name,
                    const std::string& defaultValue) {
    auto found = answer.values.find(name);
    return found == answer.values.end() ? defaultValue : found->second;
}

}  // namespace

void FacebookSettings::Fields(Engine::FieldVisitor& visit) {
    visit("AllowedCharactersMask", AllowedCharactersMask)("LoginGift", LoginGift);
}

// The mask is compiled here once; std::regex throws on an ill-formed pattern, so a bad setting
// shows at construction.
FacebookSDK::FacebookSDK(const FacebookSettings& settings, Services::ISocialLogin& service,
                         Managers::SaveManager::ISaveManager& saveManager, Rewards::RewardGiver& rewardGiver,
                         Engine::SignalBus& signalBus, Engine::RoutineRunner& routines,
                         AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _settings(settings),
      _service(service),
      _saveManager(saveManager),
      _rewardGiver(rewardGiver),
      _signalBus(signalBus),
      _routines(routines),
      _analytics(analytics),
      _allowedCharacters(settings.AllowedCharactersMask) {}

void FacebookSDK::Initialize() {
    // The stored picture is shown before the service answers, and even if it fails to start.
    ShowAvatar();
    _service.Initialize(_lifetime.GetToken(), [this](bool isThere) {
        _isInitialized = isThere;
        if (!isThere) return LogSystem::Error("Failed to initialize facebook sdk.");
        if (_service.IsLoggedIn()) RequestProfile();
    });
}

bool FacebookSDK::IsLoggedIn() const {
    return _service.IsLoggedIn();
}

// ---- In and out

Engine::Promise<> FacebookSDK::Login() {
    Engine::Promise<> promise;
    _service.LogIn({"public_profile", "email"}, _lifetime.GetToken(),
                   [this, promise](const Services::LoginAnswer& answer) {
                       if (answer.isCancelled) LogSystem::Debug("User cancelled login");
                       // An answer without a user id counts as a failure, even if it was not
                       // cancelled.
                       if (answer.isCancelled || answer.userId.empty()) return promise.Reject(answer.error);
                       // Runs before the promise resolves, so whoever waits on it goes on after
                       // the gift step and the profile request.
                       OnLoggedIn(answer.userId);
                       promise.Resolve();
                   });
    return promise;
}

void FacebookSDK::OnLoggedIn(const std::string& userId) {
    GiveOnce(userId);
    _signalBus.Fire(FacebookLoginChangedSignal{});
    RequestProfile();
}

void FacebookSDK::GiveOnce(const std::string& userId) {
    using Users = std::shared_ptr<std::vector<std::string>>;
    auto& common = _saveManager.GetCommonStorage();
    const auto known = common.Get(usersLoginKey, Users());
    // Works on a copy, so the stored list is not altered before Set replaces it.
    auto users = known ? std::make_shared<std::vector<std::string>>(*known)
                       : std::make_shared<std::vector<std::string>>();
    if (std::ranges::find(*users, userId) != users->end()) return;
    // Noted before the gift, so a login that comes during or after Give finds the user and gives
    // nothing more.
    users->push_back(userId);
    common.Set(usersLoginKey, users);
    _rewardGiver.Give({{Rewards::ERewardKind::Coins, _settings.LoginGift}},
                      {.Reason = AnalyticsSystem::EBuyItemReason::FBConnection});
}

Engine::Promise<> FacebookSDK::Logout() {
    Engine::Promise<> promise;
    _service.LogOut();
    if (_analytics) _analytics->Report(AnalyticsSystem::FBDisconnection{});
    // LogOut takes no callback here, so half a second passes in place of an answer; the signal
    // fires only after that, when the promise resolves.
    _routines.Start(ResolveLater(promise), _lifetime.GetToken());
    return promise.Then([this] { _signalBus.Fire(FacebookLoginChangedSignal{}); }, _lifetime.GetToken());
}

// ---- The profile

std::shared_ptr<FacebookLoginSettings> FacebookSDK::Load() const {
    return _saveManager.GetActiveStorage()->GetFacebookLoginSettings();
}

void FacebookSDK::Store(std::shared_ptr<FacebookLoginSettings> profile, bool force) {
    _saveManager.GetActiveStorage()->SetFacebookLoginSettings(std::move(profile));
    _saveManager.Save(force);
}

// The answers may come in either order. Each handler loads the profile when its answer arrives, so
// it does not put back what the other stored.
void FacebookSDK::RequestProfile() {
    _service.Get(profilePath, _lifetime.GetToken(), [this](auto& answer) { OnProfile(answer); });
    _service.Get(picturePath, _lifetime.GetToken(), [this](auto& answer) { OnPicture(answer); });
}

void FacebookSDK::OnProfile(const Services::ProfileAnswer& answer) {
    if (!answer.error.empty()) {
        LogSystem::Debug(answer.error);
    } else if (!answer.isCancelled) {
        auto profile = Load();
        // A name the player chose himself outlasts later logins; SetNewName sets the mark.
        if (!profile->IsNameChanged) profile->Username = ValueOr(answer, "name", "Player");
        profile->Email = ValueOr(answer, "email", "");
        Store(std::move(profile), true);
    }
    // Fires even after an error or a cancellation, with the stored profile unchanged.
    _signalBus.Fire(FacebookLoginChangedSignal{});
}

void FacebookSDK::OnPicture(const Services::ProfileAnswer& answer) {
    if (answer.error.empty() && !answer.isCancelled) {
        auto profile = Load();
        profile->Avatar = answer.picture;
        Store(std::move(profile), true);
        ShowAvatar();
    }
    _signalBus.Fire(FacebookLoginChangedSignal{});
}

// A picture that cannot be read counts as none.
void FacebookSDK::ShowAvatar() {
    // Cleared first, so each early return leaves no avatar instead of the previous one.
    _avatar = nullptr;
    const auto profile = Load();
    if (profile->Avatar.empty()) return;
    auto image = Engine::DecodePicture(std::as_bytes(std::span(profile->Avatar)), "avatar");
    if (!image) return;
    // Read before the image is moved into the texture.
    const Engine::Vec2 size(image->width, image->height);
    _avatar =
        Engine::Sprite::FromTexture(std::make_shared<Engine::Texture>("avatar", std::move(*image)), size);
}

std::string FacebookSDK::GetUsername() const {
    return Load()->Username;
}

std::string FacebookSDK::GetEmail() const {
    return Load()->Email;
}

void FacebookSDK::SetNewName(const std::string& newName) {
    auto profile = Load();
    // Who leaves the field empty keeps his name.
    if (newName.empty() || profile->Username == newName) return;
    profile->Username = newName;
    profile->IsNameChanged = true;
    Store(std::move(profile), false);
    _signalBus.Fire(FacebookLoginChangedSignal{});
}

bool FacebookSDK::IsMatchChar(char character) const {
    // regex_match needs the whole string to match, so the mask has to describe a single character:
    // [a-z] lets q through, [a-z]{2} nothing.
    return std::regex_match(std::string(1, character), _allowedCharacters);
}

}  // namespace Game::Systems::FacebookSDKSystem
