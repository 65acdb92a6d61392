#pragma once

#include "engine/scene/Context.h"

namespace Game::Managers::LevelSettingsManager {

// Declares the signals of the level settings and binds their manager. Stands after the record of completed
// levels, which decides what is played next.
class LevelSettingsManagerInstaller final : public Engine::Installer {
public:
    void InstallBindings(Engine::Container& container) override;
};

}  // namespace Game::Managers::LevelSettingsManager
