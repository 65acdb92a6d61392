#pragma once

#include "game/shop/BasePremiumMarketWindow.h"

namespace Engine {
class ScrollView;
}

namespace Game::UI {

// All that the shop has, to scroll through.
class PremiumMarketFullWindow final : public BasePremiumMarketWindow {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

protected:
    MarketOffer ChooseOffer(const ProductList& products, const PayingHabit& habit) const override;

private:
    Engine::Link<Engine::ScrollView> _scrollView;
};

}  // namespace Game::UI
