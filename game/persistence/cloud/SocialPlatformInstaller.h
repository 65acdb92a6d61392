#pragma once

#include "engine/scene/Context.h"

namespace Game::Managers::SocialPlatformManager {

// Declares the events for the platform's games service. A build for such a platform also binds its manager.
class SocialPlatformInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override;
};

}  // namespace Game::Managers::SocialPlatformManager
