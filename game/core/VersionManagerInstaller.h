#pragma once

#include "engine/scene/Context.h"
#include "game/core/GameVersion.h"

namespace Game::Managers::VersionManager {

// Binds the build's version. The first installer of the root context, since the log asks for it.
class VersionManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

    GameVersion Version;
};

}  // namespace Game::Managers::VersionManager
