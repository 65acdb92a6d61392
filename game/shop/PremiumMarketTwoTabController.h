#pragma once

#include "game/shop/PremiumMarketTabController.h"

namespace Game::UI {

// For a shop without all sections: who asks for one that is missing sees the first.
class PremiumMarketTwoTabController final : public PremiumMarketTabController {
public:
    void SelectTab(EPremiumMarketType type) override;
};

}  // namespace Game::UI
