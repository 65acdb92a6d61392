/*
 * Describes shop products in two ways: as content that a field visitor reads and checks, and as a
 * stored form for the serializer. A product holds lists of boosters and bonuses, so both of these
 * have their own field list and stored form as well. The two descriptions are separate lists, and
 * a new field has to be added to each one it should appear in.
 */
#include "game/records/PremiumProduct.h"

#include "engine/fields/FieldVisitor.h"
#include "game/shared/serialization/StoredForm.h"

namespace Game::Systems::PremiumMarket {

void PremiumBoosterSubProduct::Fields(Engine::FieldVisitor& visit) {
    visit("BoosterType", BoosterType)("Count", Count);
    using Type = Managers::BoosterManager::BoosterType;
    // An entry whose type is still the default None fails here too.
    visit.Check(BoosterType == Type::Acceleration || BoosterType == Type::StartPack, "BoosterType",
                "has to be Acceleration or StartPack");
}

void PremiumBonusSubProduct::Fields(Engine::FieldVisitor& visit) {
    visit("BonusType", BonusType)("Count", Count);
}

// Price and PriceTitle are not visited, so content cannot set them through this list.
void PremiumProduct::Fields(Engine::FieldVisitor& visit) {
    visit("Id", Id)("Type", Type)("Coins", Coins)("Sprite", Sprite)("EnergyHours", EnergyHours)(
        "Label", Label)("Boosters", Boosters)("Bonuses", Bonuses);
    visit.Check(!Id.empty(), "Id", "is missing");
}

}  // namespace Game::Systems::PremiumMarket

namespace Game::Serialization {

using Systems::PremiumMarket::PremiumBonusSubProduct;
using Systems::PremiumMarket::PremiumBoosterSubProduct;
using Systems::PremiumMarket::PremiumProduct;
using Systems::PremiumMarket::PremiumProductType;

BRENNVALE_STORED_ENUM(PremiumProductType, "Game.Systems.PremiumMarket.PremiumProductType");
BRENNVALE_STORED(PremiumBoosterSubProduct, "Game.Systems.PremiumMarket.PremiumBoosterSubProduct",
                 Member{"BoosterType", &PremiumBoosterSubProduct::BoosterType},
                 Member{"Count", &PremiumBoosterSubProduct::Count});
BRENNVALE_STORED(PremiumBonusSubProduct, "Game.Systems.PremiumMarket.PremiumBonusSubProduct",
                 Member{"BonusType", &PremiumBonusSubProduct::BonusType},
                 Member{"Count", &PremiumBonusSubProduct::Count});
// Unlike the visited fields, the stored ones include Price and PriceTitle, so a stored product
// carries the price it had.
BRENNVALE_STORED(PremiumProduct, "Game.Systems.PremiumMarket.PremiumProduct",
                 Member{"Boosters", &PremiumProduct::Boosters}, Member{"Bonuses", &PremiumProduct::Bonuses},
                 Member{"Coins", &PremiumProduct::Coins}, Member{"Id", &PremiumProduct::Id},
                 Member{"EnergyHours", &PremiumProduct::EnergyHours}, Member{"Label", &PremiumProduct::Label},
                 Member{"Sprite", &PremiumProduct::Sprite}, Member{"Type", &PremiumProduct::Type},
                 Member{"Price", &PremiumProduct::Price}, Member{"PriceTitle", &PremiumProduct::PriceTitle});
// Only the whole product is registered as storable; its boosters and bonuses are stored as parts
// of it.
BRENNVALE_STORABLE(std::shared_ptr<PremiumProduct>);

}  // namespace Game::Serialization
