#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Lifetime.h"

namespace Services {

// How an attempt to log in has ended. Without an error and not cancelled, there is a user.
struct LoginAnswer {
    bool isCancelled = false;
    std::string error;
    std::string userId;
};

// What the service knows under one address: values by name, or a picture as PNG.
struct ProfileAnswer {
    bool isCancelled = false;
    std::string error;
    std::map<std::string, std::string> values;
    std::vector<std::uint8_t> picture;
};

// The player's account at a social network. Answers come on the main thread in a later frame, unless the
// owner's life has ended.
class ISocialLogin {
public:
    using Owner = Engine::Lifetime::Token;

    virtual ~ISocialLogin() = default;
    // Answers whether there is such a service.
    virtual void Initialize(const Owner& owner, std::function<void(bool)> onInitialized) = 0;
    virtual bool IsLoggedIn() const = 0;
    virtual void LogIn(const std::vector<std::string>& permissions, const Owner& owner,
                       std::function<void(const LoginAnswer&)> onAnswer) = 0;
    virtual void LogOut() = 0;
    // Of the player who is logged in.
    virtual void Get(const std::string& path, const Owner& owner,
                     std::function<void(const ProfileAnswer&)> onAnswer) = 0;
};

}  // namespace Services
