/*
 * Lists the price table to a field visitor and has it check each price under its product's name;
 * zero passes.
 */
#include "services/store/StorePrices.h"

#include "engine/fields/AssetType.h"

namespace Services {

BRENNVALE_SETTINGS(StorePrices);

void StorePrices::Fields(Engine::FieldVisitor& visit) {
    visit("Currencies", Currencies);
    for (auto& [currency, prices] : Currencies) {
        for (auto& [product, price] : prices) visit.Check(price >= 0, product, "costs less than nothing");
    }
}

}  // namespace Services
