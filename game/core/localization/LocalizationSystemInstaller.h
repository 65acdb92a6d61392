/*
 * Reads the language settings as the component's own fields and keeps them until InstallBindings
 * hands them to the container.
 */
#pragma once

#include "engine/scene/Context.h"
#include "game/core/localization/LocalizationSystem.h"

namespace Game::Systems {

// Binds the texts of the game.
class LocalizationSystemInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override { Settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override;

    LocalizationSettings Settings;
};

}  // namespace Game::Systems
