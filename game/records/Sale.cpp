/*
 * Gives the serializer the stored form of a sale, and of the player's list of sales. A sale is
 * stored flat, its own members and those of the product it extends side by side.
 */
#include "game/records/Sale.h"

#include "game/shared/serialization/StoredForm.h"

namespace Game::Serialization {

using Managers::SaleManager::Sale;

// The members from Boosters on are inherited from PremiumProduct. Its own stored form is not
// reused, so a field added there has to be added here too.
BRENNVALE_STORED(Sale, "Game.Managers.SaleManager.SaleManager+Sale", Member{"SaleId", &Sale::SaleId},
                 Member{"Discount", &Sale::Discount}, Member{"StartDate", &Sale::StartDate},
                 Member{"TimeDuration", &Sale::TimeDuration}, Member{"IsPurchased", &Sale::IsPurchased},
                 Member{"LastShowTime", &Sale::LastShowTime}, Member{"IsFirstShow", &Sale::IsFirstShow},
                 Member{"IsInitialized", &Sale::IsInitialized}, Member{"UnlockLevel", &Sale::UnlockLevel},
                 Member{"NonPayersOnly", &Sale::NonPayersOnly}, Member{"Boosters", &Sale::Boosters},
                 Member{"Bonuses", &Sale::Bonuses}, Member{"Coins", &Sale::Coins}, Member{"Id", &Sale::Id},
                 Member{"EnergyHours", &Sale::EnergyHours}, Member{"Label", &Sale::Label},
                 Member{"Sprite", &Sale::Sprite}, Member{"Type", &Sale::Type}, Member{"Price", &Sale::Price},
                 Member{"PriceTitle", &Sale::PriceTitle});
BRENNVALE_STORABLE(std::shared_ptr<std::vector<std::shared_ptr<Sale>>>);

}  // namespace Game::Serialization
