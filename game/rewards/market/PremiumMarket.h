#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/base/Geometry.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/BuyRequestFailureReason.h"
#include "game/records/PremiumProduct.h"
#include "game/rewards/Forward.h"
#include "game/rewards/market/IPurchaseReceiver.h"

namespace Game::Systems::PremiumMarket {

// What things are worth in coins.
struct HardProduct {
    std::vector<PremiumBoosterSubProduct> Boosters;
    std::vector<PremiumBonusSubProduct> Bonuses;
    std::string Id;
    // Without end, where players pay with lives.
    int LifeHours = 0;
    int Price = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// The shop's catalogue, one for each group of players. Each kind of product stands in it by `Coins`, the
// least first.
struct PremiumMarketSettings {
    std::vector<PremiumProduct> ProductsA;
    std::vector<PremiumProduct> ProductsB;
    std::vector<PremiumProduct> ProductsC;
    std::vector<HardProduct> HardProductsA;
    std::vector<HardProduct> HardProductsB;
    std::vector<HardProduct> HardProductsC;

    void Fields(Engine::FieldVisitor& visit);
};

// Sells for real money: it knows what is on offer and what it costs, and hands out what was paid for. Sales
// are bought here too.
class PremiumMarket final : public IPurchaseReceiver, public Engine::IInitializable {
public:
    using Products = std::vector<std::shared_ptr<PremiumProduct>>;
    using OnSuccess = std::function<void()>;
    using OnFailure = std::function<void(BuyRequestFailureReason)>;

    PremiumMarket(const PremiumMarketSettings& settings, InAppManager& inAppManager,
                  Managers::SaleManager::SaleManager& saleManager, Rewards::RewardGiver& giver,
                  const Managers::GameManager::GameManager& gameManager,
                  const Managers::CurrencyManager::CurrencyManager& currencyManager,
                  const Managers::RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                  Managers::SaveManager::ISaveManager& saveManager, Engine::RoutineRunner& routines,
                  Engine::SignalBus& signalBus, Managers::CoinManager::CoinManager& coinManager,
                  AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;

    // Shown products may outlive the catalogue, which is replaced as a whole.
    const Products& GetProducts() const { return _products; }
    // Throw std::out_of_range if there is none.
    const PremiumProduct& GetProduct(const std::string& id) const;
    const std::vector<HardProduct>& GetHardProducts() const;
    const HardProduct& GetHardProduct(const std::string& id) const;
    // Whether the store has still to answer a purchase of this product.
    bool IsOrdered(const std::string& productId) const;
    // Whether all products have the store's prices.
    bool IsInitialized() const { return _isInitialized; }

    // A product of the catalogue or a sale. `position`, in pixels, is where the goods fly from. One of the
    // two is called, maybe at once; by then the player has what he paid for.
    void PurchaseProduct(const Engine::Vec3& position, std::shared_ptr<const PremiumProduct> product,
                         OnSuccess success, OnFailure failure);

    // Sells for coins; false if there are too few.
    bool PurchaseHardProduct(const Engine::Vec3& position, const HardProduct& product);

    bool Receive(const std::string& productId, const PremiumProduct* sold,
                 const BuyResultArgs& payment) override;

private:
    void SetupProducts();
    void OnRemoteSettingsLoaded();
    void Replace(const std::vector<PremiumProduct>& products);
    Engine::Routine PricingProducts();
    template <class List>
    const List& GetGroupValue(List PremiumMarketSettings::*a, List PremiumMarketSettings::*b,
                              List PremiumMarketSettings::*c) const;
    // For a payment without a note of what was sold. Null if it is in no list any more.
    std::shared_ptr<const PremiumProduct> FindPaidProduct(const std::string& productId) const;
    // Where goods set off, in the menu; elsewhere nothing flies.
    Rewards::RewardOrigin GetOrigin(const Engine::Vec3& position) const;
    void RecordPayment(const PremiumProduct& product, const BuyResultArgs& payment);
    void RecordPlace(const PremiumProduct& product, Managers::SaveManager::ISaveStorage& save) const;

    const PremiumMarketSettings& _settings;
    InAppManager& _inAppManager;
    Managers::SaleManager::SaleManager& _saleManager;
    Rewards::RewardGiver& _giver;
    const Managers::GameManager::GameManager& _gameManager;
    const Managers::CurrencyManager::CurrencyManager& _currencyManager;
    const Managers::RemoteSettingsManager::RemoteSettingsManager& _remoteSettings;
    Managers::SaveManager::ISaveManager& _saveManager;
    Engine::RoutineRunner& _routines;
    Engine::SignalBus& _signalBus;
    Managers::CoinManager::CoinManager& _coinManager;
    AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    // Of the buttons that were pressed in this run, by product.
    std::map<std::string, Engine::Vec3> _positions;
    Products _products;
    bool _isInitialized = false;
    Engine::RoutineHandle _pricing;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::PremiumMarket
