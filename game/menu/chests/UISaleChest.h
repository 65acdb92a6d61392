#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/shared/DateTime.h"
#include "game/shared/helpers/Timer.h"

namespace Engine {
class Button;
class Clock;
class Label;
class SignalBus;
}  // namespace Engine
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::NetworkManager {
class INetworkManager;
}
namespace Game::Managers::NetworkTimeManager {
class NetworkTimeManager;
}
namespace Game::Managers::SaleManager {
class SaleManager;
}
namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::Systems::AnalyticsSystem {
class IGameAnalyticsGroup;
}

namespace Game::UI {

class MenuWindowManager;

// Leads to the current sale and shows how long it lasts. Who starts the game is shown a sale by itself,
// unless that was not long ago.
class UISaleChest final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Managers::SaleManager::SaleManager& saleManager,
                   const Systems::LocalizationSystem& localizationSystem, MenuWindowManager& menuWindows,
                   const Managers::NetworkTimeManager::NetworkTimeManager& time,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::NetworkManager::INetworkManager& networkManager,
                   const Engine::Clock& clock, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Start() override;
    void Update() override;

private:
    void UpdateState();
    void UpdateCountdown();
    void ShowAtStart();
    void OnOpenClick();

    Engine::SignalBus* _signalBus = nullptr;
    Managers::SaleManager::SaleManager* _saleManager = nullptr;
    const Systems::LocalizationSystem* _localizationSystem = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    const Managers::NetworkTimeManager::NetworkTimeManager* _time = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics = nullptr;
    Engine::Link<Engine::Button> _openButton;
    Engine::Link<Engine::Label> _text;
    DateTime _finishTime = minDateTime;
    Timer _timer{30, Timer::endless};
};

}  // namespace Game::UI
