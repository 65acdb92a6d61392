#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Engine {
class Button;
class SignalBus;
}  // namespace Engine
namespace Game {
struct DevModeCommandSignal;
}
namespace Game::Managers::ChestManager {
class ChestManager;
struct ChestOpenSignal;
}  // namespace Game::Managers::ChestManager
namespace Game::Managers::NetworkManager {
class INetworkManager;
}
namespace Game::Managers::NetworkTimeManager {
class INetworkTimeManager;
}
namespace Game::Managers::SaveManager {
class ISaveManager;
}
namespace Game::Systems {
class AdSystem;
}

namespace Game::UI {

class MenuWindowManager;

// Leads to a chest for watching an ad. It is there from time to time, and only while there is an ad to show.
class UIAdChest final : public Engine::Component {
public:
    void Construct(const Managers::ChestManager::ChestManager& chestManager, Engine::SignalBus& signalBus,
                   Managers::SaveManager::ISaveManager& saveManager, MenuWindowManager& menuWindows,
                   const Managers::NetworkTimeManager::INetworkTimeManager& time,
                   const Systems::AdSystem& adSystem,
                   const Managers::NetworkManager::INetworkManager& networkManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override { Refresh(); }

private:
    void Refresh();
    bool IsDue() const;
    bool CanShowAd() const;
    void OnChestOpened(const Managers::ChestManager::ChestOpenSignal& signal);
    void OnCommand(const DevModeCommandSignal& signal);

    const Managers::ChestManager::ChestManager* _chestManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    const Managers::NetworkTimeManager::INetworkTimeManager* _time = nullptr;
    const Systems::AdSystem* _adSystem = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Engine::Link<Engine::Button> _openButton;
};

}  // namespace Game::UI
