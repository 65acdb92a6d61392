#pragma once

#include "game/records/BonusPlayerSettings.h"
#include "game/shop/BuyItemWindow.h"

namespace Game::UI {

// Sells a bonus, to be used in the level at once.
class BuyBonusWindow final : public BuyItemWindow {
public:
    using Params = Managers::BonusManager::BonusType;
    void SetParams(Params type) { _type = type; }

protected:
    Offer GetOffer() const override;
    Systems::AnalyticsSystem::EScreenType GetScreenType() const override;
    Rewards::ERewardKind GetRewardKind() const override;
    bool Pay() override;
    void OnCancelClick() override;

private:
    Params _type = Managers::BonusManager::BonusType::MultifunctionalHammer;
};

}  // namespace Game::UI
