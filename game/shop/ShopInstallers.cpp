#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/level/BonusSignals.h"
#include "game/shop/BuyBonusWindow.h"
#include "game/shop/BuyBoosterWindow.h"
#include "game/shop/BuyEnergyWindow.h"
#include "game/shop/BuyLifeWindow.h"
#include "game/shop/Checkout.h"
#include "game/shop/NoCoinsOffer.h"
#include "game/shop/NotLifeWindow.h"
#include "game/shop/PremiumMarketFullWindow.h"
#include "game/shop/PremiumMarketTabWindow.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/shop/PurchaseResultWindow.h"
#include "game/shop/SaleWindow.h"
#include "game/shop/ShopRequestHandler.h"
#include "game/windows/WindowBindings.h"

namespace Game::UI {

// The windows that sell, for the whole run: players need them in the menu as in a level.
class ShopInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("PremiumMarketWindow", _premiumMarketWindow)(
            "PremiumMarketFullWindow", _premiumMarketFullWindow)("BuyBonusWindow", _buyBonusWindow)(
            "BuyBoosterWindow", _buyBoosterWindow)("BuyEnergyWindow", _buyEnergyWindow)(
            "BuyLifeWindow", _buyLifeWindow)("NotLifeWindow", _notLifeWindow)("PurchaseResultWindow",
                                                                              _purchaseResultWindow);
    }
    void InstallBindings(Engine::Container& container) override {
        // It has to reach who lives longer than the level that fires it.
        container.Signals().Declare<Managers::BonusManager::BuyBonusRequestSignal>();
        container.Bind<Checkout>();
        container.Bind<NoCoinsOffer>();
        container.Bind<ShopRequestHandler>();
        InstallGlobal<PremiumMarketWindow>(container, _premiumMarketWindow, "Windows");
        InstallGlobal<PremiumMarketFullWindow>(container, _premiumMarketFullWindow, "Windows");
        InstallGlobal<BuyBonusWindow>(container, _buyBonusWindow, "Windows");
        InstallGlobal<BuyBoosterWindow>(container, _buyBoosterWindow, "Windows");
        InstallGlobal<BuyEnergyWindow>(container, _buyEnergyWindow, "Windows");
        InstallGlobal<BuyLifeWindow>(container, _buyLifeWindow, "Windows");
        // After the one that it derives from: who asks for that gets the first.
        InstallGlobal<NotLifeWindow>(container, _notLifeWindow, "Windows");
        InstallGlobal<PurchaseResultWindow>(container, _purchaseResultWindow, "Windows");
    }

    WindowTemplate _premiumMarketWindow;
    WindowTemplate _premiumMarketFullWindow;
    WindowTemplate _buyBonusWindow;
    WindowTemplate _buyBoosterWindow;
    WindowTemplate _buyEnergyWindow;
    WindowTemplate _buyLifeWindow;
    WindowTemplate _notLifeWindow;
    WindowTemplate _purchaseResultWindow;
};
BRENNVALE_COMPONENT(ShopInstaller, Engine::Installer);

// The menu's window manager is installed before it.
class SaleWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("SaleWindow", _saleWindow); }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<SaleWindow>(container, _saleWindow);
    }

    WindowTemplate _saleWindow;
};
BRENNVALE_COMPONENT(SaleWindowInstaller, Engine::Installer);

class PremiumMarketTabWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("PremiumMarketTabWindow", _premiumMarketTabWindow);
    }
    void InstallBindings(Engine::Container& container) override {
        InstallTab<PremiumMarketTabWindow>(container, _premiumMarketTabWindow);
    }

    WindowTemplate _premiumMarketTabWindow;
};
BRENNVALE_COMPONENT(PremiumMarketTabWindowInstaller, Engine::Installer);

}  // namespace Game::UI
