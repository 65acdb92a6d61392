#pragma once

#include <memory>

#include "engine/base/Geometry.h"
#include "game/records/Forward.h"
#include "game/rewards/Forward.h"

namespace Game::UI {

class MenuWindowManagerMirror;
class WindowManager;
enum class PurchaseResult : int;

// Buys for real money and tells the player how it went. What was bought closes the shop, in which the cards
// are made anew by then; so nothing here belongs to them.
class Checkout final {
public:
    Checkout(Systems::PremiumMarket::PremiumMarket& market, WindowManager& windowManager,
             MenuWindowManagerMirror& menuWindows)
        : _market(market), _windowManager(windowManager), _menuWindows(menuWindows) {}

    // `position`, in pixels, is where the goods fly from.
    void Buy(const Engine::Vec3& position,
             std::shared_ptr<const Systems::PremiumMarket::PremiumProduct> product);
    void Tell(PurchaseResult result);

private:
    void CloseShop();

    Systems::PremiumMarket::PremiumMarket& _market;
    WindowManager& _windowManager;
    MenuWindowManagerMirror& _menuWindows;
};

}  // namespace Game::UI
