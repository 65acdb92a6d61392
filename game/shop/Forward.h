#pragma once

// What several headers refer to without its definition.

namespace Game::UI {
class Checkout;
class NoCoinsOffer;
class PremiumMarketTabController;
}  // namespace Game::UI
