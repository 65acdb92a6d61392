/*
 * Fills in the steps of BuyItemWindow for a bonus: the chosen type picks the product, its texts
 * and the purchase. SetParams has to come before the offer is read, or the hammer is sold.
 */
#include "game/shop/BuyBonusWindow.h"

#include "engine/fields/ContentName.h"
#include "engine/fields/EnumNames.h"
#include "game/economy/market/CoinMarket.h"
#include "game/records/EScreenType.h"
#include "game/rewards/Reward.h"
#include "game/shared/CountChangedSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(BuyBonusWindow, BuyItemWindow);

namespace {

// GetOffer hands out only a prefix and a type name, so the full keys are listed here. Another
// bonus type needs its own description and label in this list.
const bool bonusTextsAreNamed = Engine::NamesInCode::Add(Engine::NameKind::Text, [] {
    return std::vector<std::string>{"ui.window.buybonus.header",
                                    "ui.window.buybonus.description.multifunctionalhammer",
                                    "ui.window.buybonus.label.multifunctionalhammer"};
});

}  // namespace

BuyItemWindow::Offer BuyBonusWindow::GetOffer() const {
    // Looked up on each call, so count and price are the market's present ones.
    const auto& product = GetMarket().GetBonusProduct(_type);
    return {"ui.window.buybonus.", Engine::EnumToText(_type), product.Count, product.Price};
}

Systems::AnalyticsSystem::EScreenType BuyBonusWindow::GetScreenType() const {
    return Systems::AnalyticsSystem::EScreenType::BuyBonus;
}

Rewards::ERewardKind BuyBonusWindow::GetRewardKind() const {
    return Rewards::ERewardKind::Hammer;
}

bool BuyBonusWindow::Pay() {
    return GetMarket().PurchaseBonus(_type);
}

void BuyBonusWindow::OnCancelClick() {
    BuyItemWindow::OnCancelClick();
    // The slots look again at what they can do.
    GetSignalBus().Fire(Managers::BonusManager::BonusCountChangedSignal{});
}

}  // namespace Game::UI
