/*
 * Shows the discount of the active sale on a marker and hides the marker while there is no sale. A
 * change of sale or of language leads to the same Reinitialize, which reads everything anew, so
 * nothing about the sale is kept between calls.
 */
#include "game/menu/buttons/UISaleMarker.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/records/Sale.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UISaleMarker, Engine::Component);

void UISaleMarker::Construct(const Managers::SaleManager::SaleManager& saleManager,
                             Engine::SignalBus& signalBus,
                             const Systems::LocalizationSystem& localizationSystem) {
    _saleManager = &saleManager;
    _localizationSystem = &localizationSystem;
    signalBus.Subscribe<Managers::SaleManager::SaleManagerUpdatedSignal>(this, &UISaleMarker::Reinitialize);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UISaleMarker::Reinitialize);
    // Comes last because it reads both pointers set above. With a sale running it also writes to
    // the label, so the link must be filled by now.
    Reinitialize();
}

void UISaleMarker::Fields(Engine::FieldVisitor& visit) {
    visit("Text", _text);
}

void UISaleMarker::Reinitialize() {
    const auto sale = _saleManager->GetActiveSale();
    GetObject().SetActive(sale != nullptr);
    // The label keeps its former text, which is hidden along with the object.
    if (!sale) return;
    _text->SetText(
        _localizationSystem->_("ui.market.sale.small_flag"_text, {std::to_string(sale->Discount)}));
}

}  // namespace Game::UI
