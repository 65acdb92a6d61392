/*
 * Decides what follows when a player wants to play a level. IsClosed is asked first and turns him
 * away if the menu is not active, the level is past the last one or an update is due. Enter then
 * sees to the level's pack: if it is ready, the choice is written to the save and the briefing
 * opens; if not, a window tells why or shows the loading.
 */
#include "game/menu/play/LevelEntrance.h"

#include "game/core/flow/GameManager.h"
#include "game/core/network/UpdateManager.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/loading/IFreeSpaceManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/ComingSoonWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/UpdateWindow.h"

namespace Game::UI {

using Managers::GameManager::GameState;
using Managers::LevelSettingsManager::ELevelType;
using Managers::PackManager::ECheckingPackState;

// The services are kept as references, so they have to outlive this object.
LevelEntrance::LevelEntrance(Managers::GameManager::GameManager& gameManager,
                             Managers::SaveManager::ISaveManager& saveManager,
                             Managers::PackManager::PackManager& packManager,
                             Managers::UpdateManager::UpdateManager& updateManager,
                             Managers::NetworkManager::INetworkManager& networkManager,
                             Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                             WindowManager& windowManager, MenuWindowManager& menuWindows)
    : _gameManager(gameManager),
      _saveManager(saveManager),
      _packManager(packManager),
      _updateManager(updateManager),
      _networkManager(networkManager),
      _freeSpaceManager(freeSpaceManager),
      _windowManager(windowManager),
      _menuWindows(menuWindows) {}

bool LevelEntrance::IsClosed(int level) {
    // Checked first and without a window, so a second tap while the state is changing opens
    // nothing.
    if (_gameManager.GetCurrentState() != GameState::Menu) return true;
    // Levels count from 0, so with a MaxLevel of 100 the last one open is 99, and 100 is already
    // past the end.
    if (level >= _gameManager.GetGameSettings().MaxLevel) {
        _menuWindows.Show<ComingSoonWindow>();
        return true;
    }
    // Without a network the update is not demanded, and the player may go on with the build he
    // has.
    if (_updateManager.IsNeedToUpdate() && _networkManager.IsNetworkAviability()) {
        _menuWindows.Show<UpdateWindow>();
        return true;
    }
    return false;
}

// Does not repeat the checks of IsClosed, so the caller has to make them first, as the play button
// does.
void LevelEntrance::Enter(int level, ELevelType type) {
    if (_packManager.IsLoadedLevelPackForLevel(level)) return OpenBriefing(level, type);
    // Complete means that the pack is ready after this call and there is nothing to wait for. With
    // Load the briefing is not opened here; the player gets a window about the loading or about
    // what prevents it.
    switch (_packManager.TryLoadLevelPack(level)) {
        case ECheckingPackState::Complete:
            return OpenBriefing(level, type);
        case ECheckingPackState::None:
            _menuWindows.Show<ComingSoonWindow>();
            break;
        case ECheckingPackState::Load:
            OnPackRequested();
            break;
    }
}

void LevelEntrance::OpenBriefing(int level, ELevelType type) {
    // The pack may be older than the level.
    if (!_packManager.ContainsScene(level)) return _menuWindows.Show<ComingSoonWindow>();
    auto& save = *_saveManager.GetActiveStorage();
    // The save is written before the briefing is shown, so the briefing can already find the type
    // there.
    save.SetTypeLevel(type);
    // There it counts from 1.
    if (type == ELevelType::Random) save.SetRandomLevel(level + 1);
    _menuWindows.Show<BriefingWindow>();
}

void LevelEntrance::OnPackRequested() {
    // The network comes before the space, so a player who lacks both is told about the network.
    // The lack of space is the one case here that goes to the global window manager.
    if (!_networkManager.IsNetworkAviability()) return _menuWindows.Show<NetworkErrorWindow>();
    if (_freeSpaceManager.IsAviabilityFreeSpace()) return _menuWindows.Show<LoadingPackWindow>();
    _windowManager.Show<GenericErrorWindow>(
        {.Message = "ui.window.spaceerror.header"_text, .Ok = "ui.window.spaceerror.ok"_text});
}

}  // namespace Game::UI
