#pragma once

#include <filesystem>

#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "services/login/ISocialLogin.h"

namespace Engine {
class FieldVisitor;
}

namespace Services {

enum class LoginOutcome { Success, Cancelled, Failed };

// Who the player is at the stand-in for a social network, and how that behaves.
struct LocalSocialLoginSettings {
    bool IsAvailable = true;
    LoginOutcome Outcome = LoginOutcome::Success;
    // Also the profile cannot be read.
    bool IsProfileFailing = false;
    std::string UserId = "local-player";
    std::string Name = "Runa";
    std::string Email = "runa@brennvale.example";
    // A PNG file; without one the picture is drawn from the name.
    std::filesystem::path Picture;
    // Before each answer, in real time.
    double DelaySeconds = 0.3;

    void Fields(Engine::FieldVisitor& visit);
};

// An account on the device, for builds without a social network. It remembers from run to run whether the
// player is logged in.
class LocalSocialLogin final : public ISocialLogin {
public:
    LocalSocialLogin(const LocalSocialLoginSettings& settings, const Engine::AppFolders& folders,
                     Engine::RoutineRunner& routines);

    void Initialize(const Owner& owner, std::function<void(bool)> onInitialized) override;
    bool IsLoggedIn() const override;
    void LogIn(const std::vector<std::string>& permissions, const Owner& owner,
               std::function<void(const LoginAnswer&)> onAnswer) override;
    void LogOut() override;
    void Get(const std::string& path, const Owner& owner,
             std::function<void(const ProfileAnswer&)> onAnswer) override;

private:
    void AnswerLater(const Owner& owner, std::function<void()> answer);
    ProfileAnswer Find(const std::string& path) const;
    std::vector<std::uint8_t> GetPicture() const;

    LocalSocialLoginSettings _settings;
    // There while the player is logged in.
    std::filesystem::path _session;
    Engine::RoutineRunner& _routines;
};

}  // namespace Services
