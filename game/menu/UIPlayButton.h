/*
 * Declares the play button of the menu as a scene component. Its work spans the player's level,
 * packs, updates, network and free space, so it borrows ten collaborators and owns none of them.
 * Two linked labels carry the text and number of the level.
 */
#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
// Forward declarations are enough here, because the header uses these types only through pointers,
// references and links. Code that calls into them has to include their own headers.
class Label;
}
namespace Game::Managers::FreeSpaceManager {
class IFreeSpaceManager;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::NetworkManager {
class INetworkManager;
}
namespace Game::Managers::PackManager {
class PackManager;
}
namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Managers::UpdateManager {
class UpdateManager;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI {

class MenuWindowManager;
class WindowManager;
struct EnablePlayButtonSignal;

// Opens the briefing of the level that the player has reached, or says why it cannot be played yet: there is
// none, this build is too old, or its pack has still to come.
class UIPlayButton final : public Engine::Component {
public:
    // Reference parameters mean that each collaborator must exist before this call. The matching
    // fields start as null.
    void Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus,
                   Managers::SaveManager::ISaveManager& saveManager,
                   Systems::LocalizationSystem& localizationSystem,
                   Managers::PackManager::PackManager& packManager,
                   Managers::UpdateManager::UpdateManager& updateManager,
                   Managers::NetworkManager::INetworkManager& networkManager,
                   Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                   WindowManager& windowManager, MenuWindowManager& menuWindows);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;

private:
    // Const, like HasPlayedAll: asking for the level must not change the button.
    int GetLevel() const;
    bool HasPlayedAll() const;
    void OnLocalize();
    void OnEnablePlayButton(const EnablePlayButtonSignal& signal);
    void OnPlayButton();
    void Play();
    void OnPackRequested();

    // Raw pointers with no destructor declared to release them: the objects belong to others and
    // have to outlive the button.
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::PackManager::PackManager* _packManager = nullptr;
    Managers::UpdateManager::UpdateManager* _updateManager = nullptr;
    Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Managers::FreeSpaceManager::IFreeSpaceManager* _freeSpaceManager = nullptr;
    WindowManager* _windowManager = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    Engine::Link<Engine::Label> _levelText;
    Engine::Link<Engine::Label> _levelNumber;
};

}  // namespace Game::UI
