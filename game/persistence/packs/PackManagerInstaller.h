#pragma once

#include "engine/fields/Asset.h"
#include "engine/scene/Context.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/records/LevelList.h"

namespace Game::Managers::PackManager {

// Binds the level packs with remote settings, free space and the common bundle. Stands after the save manager
// and before whoever asks for levels.
class PackManagerInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void InstallBindings(Engine::Container& container) override;

private:
    static void DeclareSignals(Engine::SignalBus& signals);
    void BindPacks(Engine::Container& container) const;

    EmailSettings _emailSettings;
    // How many level packs there are, and how many levels are in each; 0: as the list says.
    int _countPack = 4;
    int _lengthPack = 0;
    Engine::Asset<LevelSettingsManager::LevelList> _levels;
    // The application brings every pack.
    bool _allLevelpack = false;
};

}  // namespace Game::Managers::PackManager
