/*
 * Covers a shop section that needs the store while the store can't be reached. SelectClick
 * switches its own object on or off and tells the caller which it was.
 */
#include "game/shop/PremiumMarketBlockLayer.h"

#include "engine/scene/Object.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shared/INetworkManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketBlockLayer, Engine::Component);

void PremiumMarketBlockLayer::Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                                        const Managers::NetworkManager::INetworkManager& networkManager) {
    _premiumMarket = &premiumMarket;
    _networkManager = &networkManager;
}

bool PremiumMarketBlockLayer::SelectClick(EPremiumMarketType type) {
    // A store that was set up earlier counts for nothing without a network. Both are read only at
    // this call, so a lost connection changes nothing until the next one.
    const bool isStoreThere = _premiumMarket->IsInitialized() && _networkManager->IsNetworkAviability();
    const bool isBlocking = !isStoreThere && type != EPremiumMarketType::Boosters;
    GetObject().SetActive(isBlocking);
    return isBlocking;
}

}  // namespace Game::UI
