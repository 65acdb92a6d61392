#pragma once

#include "game/shop/PremiumMarketTab.h"

namespace Game::UI {

// Lights up instead of moving.
class PremiumMarketGameTab final : public PremiumMarketTab {
protected:
    void Activate(bool isOpen) override;
};

}  // namespace Game::UI
