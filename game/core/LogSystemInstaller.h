#pragma once

#include "engine/scene/Context.h"
#include "game/core/LogSystem.h"

namespace Game::Systems {

// Binds the log, with the thresholds that designers set for each kind of build.
class LogSystemInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

    LogSettings Settings;
};

}  // namespace Game::Systems
