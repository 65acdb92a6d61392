#pragma once

#include "game/rules/Forward.h"
#include "game/shop/BasePremiumMarketWindow.h"
#include "game/shop/Forward.h"

namespace Game::Systems::PremiumMarket {
struct HardProduct;
}

namespace Game::UI {

// All that the shop has, in sections: bundles, coins, and what is sold for coins.
class PremiumMarketFullWindow final : public BasePremiumMarketWindow {
public:
    void Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                   const Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::BoosterManager::BoosterManager& boosterManager,
                   const Managers::BonusManager::BonusManager& bonusManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    // Turns to the section that sells coins.
    void ShowCoins();

protected:
    MarketOffer ChooseOffer(const ProductList& products, const PayingHabit& habit) const override;
    void OnCardsMade() override;

private:
    // Who can't use it yet should not spend his coins on it.
    bool IsUnlocked(const Systems::PremiumMarket::HardProduct& product) const;

    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::BoosterManager::BoosterManager* _boosterManager = nullptr;
    const Managers::BonusManager::BonusManager* _bonusManager = nullptr;
    Engine::Link<PremiumMarketTabController> _tabs;
    Engine::Link<Engine::Object> _hardTab;
    Engine::Link<Engine::Object> _hardPlace;
    Engine::Asset<Engine::ObjectTemplate> _hardItem;
};

}  // namespace Game::UI
