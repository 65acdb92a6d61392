/*
 * Follows the active sale: each update of the sales makes ReinitializeProduct hide the card or
 * fill it through SetProduct, which comes back to ShowHeader for the header and the discount.
 */
#include "game/shop/PremiumMarketSaleItem.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketSaleItem, PremiumMarketItemPack);

void PremiumMarketSaleItem::Construct(const Managers::SaleManager::SaleManager& saleManager,
                                      Engine::SignalBus& signalBus) {
    _saleManager = &saleManager;
    signalBus.Subscribe<Managers::SaleManager::SaleManagerUpdatedSignal>(
        this, &PremiumMarketSaleItem::ReinitializeProduct);
}

void PremiumMarketSaleItem::Fields(Engine::FieldVisitor& visit) {
    PremiumMarketItemPack::Fields(visit);
    visit("DiscountFlag", _discountFlag)("DiscountText", _discountText);
}

void PremiumMarketSaleItem::ReinitializeProduct() {
    auto sale = _saleManager->GetActiveSale();
    GetObject().SetActive(sale != nullptr);
    if (!sale) return;
    // Set before SetProduct, which calls ShowHeader, and kept for when a change of language calls
    // it again: a Discount of 30 puts "30" in the flag's text.
    _discount = sale->Discount;
    _discountFlag->SetActive(sale->HasOldPrice());
    // Last, since sale is given away here.
    SetProduct(std::move(sale));
}

void PremiumMarketSaleItem::ShowHeader() {
    GetHeader().SetText(GetTexts()._("ui.market.sale.label"_text));
    _discountText->SetText(GetTexts()._("ui.market.sale.small_flag"_text, {std::to_string(_discount)}));
}

}  // namespace Game::UI
