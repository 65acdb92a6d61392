#pragma once

#include "engine/scene/Context.h"

namespace Game::Managers::ABTestManager {

// Binds the manager and the tests that run at present.
class ABTestManagerInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override;
};

}  // namespace Game::Managers::ABTestManager
