#pragma once

#include "game/rewards/Forward.h"
#include "game/shop/BasePremiumMarketWindow.h"

namespace Game::UI {

// The few offers that suit the player best. A sale takes the place of the second bundle.
class PremiumMarketWindow final : public BasePremiumMarketWindow {
public:
    void Construct(WindowManager& windowManager, const Managers::SaleManager::SaleManager& saleManager);
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    MarketOffer ChooseOffer(const ProductList& products, const PayingHabit& habit) const override;
    void OnCardsMade() override;

private:
    void OnFullButton();

    WindowManager* _windowManager = nullptr;
    const Managers::SaleManager::SaleManager* _saleManager = nullptr;
    Engine::Link<Engine::Button> _fullButton;
};

}  // namespace Game::UI
