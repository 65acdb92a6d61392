#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/persistence/save/SaveTable.h"
#include "game/rewards/Forward.h"
#include "game/rewards/market/SaleArray.h"
#include "game/shared/Forward.h"
#include "game/shared/helpers/Timer.h"

namespace Game::Managers::SaleManager {

// Offers for a limited time. The pack server says which there are; a player gets one at a time, the best of
// the highest level that he has reached, and it runs from the moment that he got it. Once started, a sale
// stays in the save, so that it comes once.
class SaleManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    SaleManager(SaveManager::ISaveManager& saveManager, Engine::RoutineRunner& routines,
                const NetworkTimeManager::NetworkTimeManager& time, Engine::HttpClient& http,
                const PackManager::UrlSettings& urls, const VersionManager::GameVersion& version,
                Systems::PremiumMarket::InAppManager& inAppManager, const Engine::Clock& clock,
                Engine::SignalBus& signalBus);
    void Initialize() override;
    void Tick() override;

    // Null if there is none.
    std::shared_ptr<Sale> GetActiveSale() const;
    // That was started, with this product: the one that is running rather than an older one. Null if there is
    // none.
    std::shared_ptr<Sale> FindSale(const std::string& productId) const;
    // The sale of this product, if there is one, is over.
    void MarkAsSold(const std::string& productId);
    // After a change to one of them.
    void SaveSales();
    // For developers: the active sale counts as sold.
    void Skip();

private:
    void OnProfileReplaced();
    void OnConfigurationLoaded(const std::string& text);
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    // Starts a sale if there is one for the player.
    void CheckForStarting();
    void PriceSales();
    Engine::Routine PricingSales();
    void MarkAsSold(Sale& sale);
    void Update();

    SaveManager::ISaveManager& _saveManager;
    Engine::RoutineRunner& _routines;
    const NetworkTimeManager::NetworkTimeManager& _time;
    Engine::HttpClient& _http;
    std::string _address;
    Systems::PremiumMarket::InAppManager& _inAppManager;
    const Engine::Clock& _clock;
    Engine::SignalBus& _signalBus;
    // Shared with the save, in the order of their starts.
    SaveManager::SharedArray<std::shared_ptr<Sale>> _sales;
    // The one that was announced last.
    std::shared_ptr<Sale> _activeSale;
    std::optional<SaleArray> _serverSales;
    Timer _timer{1, Timer::endless};
    Engine::RoutineHandle _pricing;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::SaleManager
