#pragma once

#include <string>

namespace Game::Managers::SocialPlatformManager {

// Named saved games of the player's account, as far as they are known by now.
class ISocialPlatform {
public:
    virtual ~ISocialPlatform() = default;
    virtual bool IsAuthenticated() const = 0;
    // Empty when nothing was read.
    virtual std::string Load(const std::string& saveName) = 0;
    virtual void Save(const std::string& saveName, const std::string& data) = 0;
    virtual bool HasKey(const std::string& saveName) = 0;
};

}  // namespace Game::Managers::SocialPlatformManager
