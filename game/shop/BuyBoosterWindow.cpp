/*
 * Fills in the steps of BuyItemWindow for a booster: the type given to SetParams picks the
 * product, the reward kind and the purchase. GetText needs no window and serves other code that
 * presents boosters.
 */
#include "game/shop/BuyBoosterWindow.h"

#include <fmt/format.h>

#include "engine/base/Text.h"
#include "engine/fields/EnumNames.h"
#include "game/economy/market/CoinMarket.h"
#include "game/records/EScreenType.h"
#include "game/records/EnumExtensions.h"

namespace Game::UI {

BRENNVALE_COMPONENT(BuyBoosterWindow, BuyItemWindow);

namespace {

// GetText puts its keys together at run time, so they are spelled out here; a new booster type
// needs both of its keys added.
const bool boosterTextsAreNamed = Engine::NamesInCode::Add(Engine::NameKind::Text, [] {
    return std::vector<std::string>{
        "ui.window.buybooster.header", "ui.window.buybooster.description.acceleration",
        "ui.window.buybooster.label.acceleration", "ui.window.buybooster.description.startpack",
        "ui.window.buybooster.label.startpack"};
});

}  // namespace

// The type's name is lowered to match the keys: "label" with Acceleration gives
// "ui.window.buybooster.label.acceleration".
Engine::TextKey BuyBoosterWindow::GetText(std::string_view part, Params type) {
    return Engine::TextKey(
        fmt::format("ui.window.buybooster.{}.{}", part, Engine::ToLower(Engine::EnumToText(type))));
}

BuyItemWindow::Offer BuyBoosterWindow::GetOffer() const {
    const auto& product = GetMarket().GetBoosterProduct(_type);
    return {"ui.window.buybooster.", Engine::EnumToText(_type), product.Count, product.Price};
}

Systems::AnalyticsSystem::EScreenType BuyBoosterWindow::GetScreenType() const {
    return Systems::AnalyticsSystem::EScreenType::BuyBooster;
}

Rewards::ERewardKind BuyBoosterWindow::GetRewardKind() const {
    return EnumExtensions::GetRewardKind(_type);
}

bool BuyBoosterWindow::Pay() {
    return GetMarket().PurchaseBooster(_type);
}

}  // namespace Game::UI
