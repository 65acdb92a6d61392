/*
 * Carries the configuration settings as its own fields: BasePath and AutoLoad are read straight
 * into Settings, which InstallBindings then gives to the container.
 */
#pragma once

#include "engine/scene/Context.h"
#include "game/core/configuration/ConfigurationManager.h"

namespace Game::Managers::ConfigurationManager {

// Binds the configuration files.
class ConfigurationManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { Settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override;

    ConfigurationSettings Settings;
};

}  // namespace Game::Managers::ConfigurationManager
