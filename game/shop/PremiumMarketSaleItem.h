#pragma once

#include "game/rewards/Forward.h"
#include "game/shop/PremiumMarketItemPack.h"

namespace Game::UI {

// The card of the sale that is running; gone while there is none.
class PremiumMarketSaleItem final : public PremiumMarketItemPack {
public:
    void Construct(const Managers::SaleManager::SaleManager& saleManager, Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;
    void ReinitializeProduct();

protected:
    void ShowHeader() override;

private:
    const Managers::SaleManager::SaleManager* _saleManager = nullptr;
    int _discount = 0;
    Engine::Link<Engine::Object> _discountFlag;
    Engine::Link<Engine::Label> _discountText;
};

}  // namespace Game::UI
