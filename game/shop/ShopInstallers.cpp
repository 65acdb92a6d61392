/*
 * Binds the selling windows in three separate installers, which differ in where their windows go:
 * global ones under "Windows", the sale window in the scene, and the market tab among the tabs. In
 * each of them Fields passes the visitor to the window templates, and InstallBindings then
 * registers these templates, so the fields have to be filled first. The global installer also sets
 * up the signal and the services that go with its windows.
 */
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
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        // It has to reach who lives longer than the level that fires it.
        container.Signals().Declare<Managers::BonusManager::BuyBonusRequestSignal>();
        container.Bind<Checkout>();
        container.Bind<NoCoinsOffer>();
        // Subscribes in Initialize to the signal declared above, and so links the code that fires
        // it with BuyBonusWindow.
        container.Bind<ShopRequestHandler>();
        _windows.InstallGlobal(container, "Windows");
    }

    // A window listed here is bound globally; a window that depends on the menu's window manager,
    // as SaleWindow does, belongs in a scene installer instead.
    WindowTemplates<PremiumMarketWindow, PremiumMarketFullWindow, BuyBonusWindow, BuyBoosterWindow,
                    BuyEnergyWindow, BuyLifeWindow, NotLifeWindow, PurchaseResultWindow>
        _windows;
};
BRENNVALE_COMPONENT(ShopInstaller, Engine::Installer);

// The menu's window manager is installed before it.
class SaleWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }

    WindowTemplates<SaleWindow> _windows;
};
BRENNVALE_COMPONENT(SaleWindowInstaller, Engine::Installer);

// Kept apart from ShopInstaller because a tab is bound through InstallTabs and not as a global
// window.
class PremiumMarketTabWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallTabs(container); }

    WindowTemplates<PremiumMarketTabWindow> _windows;
};
BRENNVALE_COMPONENT(PremiumMarketTabWindowInstaller, Engine::Installer);

}  // namespace Game::UI
