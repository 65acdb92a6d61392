/*
 * Opens BuyBonusWindow for each BuyBonusRequestSignal, handing on the signal's Type as the
 * window's parameter; Initialize has to run first, since a signal fired before it finds no
 * subscriber here.
 */
#include "game/shop/ShopRequestHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/level/BonusSignals.h"
#include "game/shop/BuyBonusWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

void ShopRequestHandler::Initialize() {
    _signalBus.Subscribe<Managers::BonusManager::BuyBonusRequestSignal>(this,
                                                                        &ShopRequestHandler::OnBuyBonus);
}

void ShopRequestHandler::OnBuyBonus(const Managers::BonusManager::BuyBonusRequestSignal& signal) {
    _windowManager.Show<BuyBonusWindow>(signal.Type);
}

}  // namespace Game::UI
