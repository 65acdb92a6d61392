#pragma once

#include "engine/scene/Component.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"
#include "game/shop/EPremiumMarketType.h"

namespace Game::UI {

// Stands in for a section of the shop that takes real money, while the store is out of reach.
class PremiumMarketBlockLayer final : public Engine::Component {
public:
    void Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                   const Managers::NetworkManager::INetworkManager& networkManager);

    // The section that was opened. True if it can't be shown now.
    bool SelectClick(EPremiumMarketType type);

private:
    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
};

}  // namespace Game::UI
