#include "game/records/PremiumProduct.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Systems::PremiumMarket::PremiumBonusSubProduct;
using Systems::PremiumMarket::PremiumBoosterSubProduct;
using Systems::PremiumMarket::PremiumProductType;

BRENNVALE_STORED_ENUM(PremiumProductType, "Game.Systems.PremiumMarket.PremiumProductType");
BRENNVALE_STORED(PremiumBoosterSubProduct, "Game.Systems.PremiumMarket.PremiumBoosterSubProduct",
                 Member{"BoosterType", &PremiumBoosterSubProduct::BoosterType},
                 Member{"Count", &PremiumBoosterSubProduct::Count});
BRENNVALE_STORED(PremiumBonusSubProduct, "Game.Systems.PremiumMarket.PremiumBonusSubProduct",
                 Member{"BonusType", &PremiumBonusSubProduct::BonusType},
                 Member{"Count", &PremiumBonusSubProduct::Count});

}  // namespace Game::Serialization
