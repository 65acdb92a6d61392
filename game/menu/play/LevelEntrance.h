#pragma once

#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/Forward.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

namespace Game::Managers::UpdateManager {
class UpdateManager;
}

namespace Game::UI {

// Leads from the menu to the briefing of a level, or to the window that says why it cannot be played yet.
// Levels count from 0.
class LevelEntrance final {
public:
    LevelEntrance(Managers::GameManager::GameManager& gameManager,
                  Managers::SaveManager::ISaveManager& saveManager,
                  Managers::PackManager::PackManager& packManager,
                  Managers::UpdateManager::UpdateManager& updateManager,
                  Managers::NetworkManager::INetworkManager& networkManager,
                  Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                  WindowManager& windowManager, MenuWindowManager& menuWindows);

    // There is no such level yet, or this build is too old. True if a window says so now, and also while the
    // menu is being left.
    bool IsClosed(int level);
    // `type` is what the save has to say for this level to be played.
    void Enter(int level, Managers::LevelSettingsManager::ELevelType type);

private:
    void OpenBriefing(int level, Managers::LevelSettingsManager::ELevelType type);
    void OnPackRequested();

    Managers::GameManager::GameManager& _gameManager;
    Managers::SaveManager::ISaveManager& _saveManager;
    Managers::PackManager::PackManager& _packManager;
    Managers::UpdateManager::UpdateManager& _updateManager;
    Managers::NetworkManager::INetworkManager& _networkManager;
    Managers::FreeSpaceManager::IFreeSpaceManager& _freeSpaceManager;
    WindowManager& _windowManager;
    MenuWindowManager& _menuWindows;
};

}  // namespace Game::UI
