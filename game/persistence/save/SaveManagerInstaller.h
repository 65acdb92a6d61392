#pragma once

#include "engine/scene/Context.h"
#include "game/persistence/save/PrefsSaveManager.h"

namespace Game::Managers::SaveManager {

// Binds the save manager and what belongs to it. Stands before every installer whose classes write to the
// save.
class SaveManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

    PrefsSaveManager::Settings PrefsSettings;
};

}  // namespace Game::Managers::SaveManager
