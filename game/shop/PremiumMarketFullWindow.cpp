/*
 * Fills the shop with the whole catalogue and with the hard products that the player's level
 * allows. ChooseOffer orders bundles and packs, OnCardsMade adds the hard cards to the same shelf,
 * and IsUnlocked judges each product by its parts. The window opens on the packs tab, and
 * ShowCoins turns to the coins.
 */
#include "game/shop/PremiumMarketFullWindow.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shop/PremiumMarketHard.h"
#include "game/shop/PremiumMarketTabController.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketFullWindow, BasePremiumMarketWindow);

void PremiumMarketFullWindow::Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                                        const Managers::SaveManager::ISaveManager& saveManager,
                                        const Managers::BoosterManager::BoosterManager& boosterManager,
                                        const Managers::BonusManager::BonusManager& bonusManager) {
    _premiumMarket = &premiumMarket;
    _saveManager = &saveManager;
    _boosterManager = &boosterManager;
    _bonusManager = &bonusManager;
}

void PremiumMarketFullWindow::Fields(Engine::FieldVisitor& visit) {
    // The base names its own links here; without this call they would stay empty.
    BasePremiumMarketWindow::Fields(visit);
    visit("Tabs", _tabs)("HardTab", _hardTab)("HardPlace", _hardPlace)("HardItem", _hardItem);
}

void PremiumMarketFullWindow::Show() {
    BasePremiumMarketWindow::Show();
    // Each showing starts on this tab, whatever was selected last.
    _tabs->SelectTab(EPremiumMarketType::Packs);
}

void PremiumMarketFullWindow::ShowCoins() {
    _tabs->SelectTab(EPremiumMarketType::HardGems);
}

// Who has paid before sees the largest bundles first.
MarketOffer PremiumMarketFullWindow::ChooseOffer(const ProductList& products,
                                                 const PayingHabit& habit) const {
    auto all = MarketOffer::Sort(products);
    // Sort leaves them rising by coins, so 100, 500, 900 turns into 900, 500, 100; the packs keep
    // rising.
    if (habit.HasPaid) std::ranges::reverse(all.Bundles);
    return all;
}

void PremiumMarketFullWindow::OnCardsMade() {
    bool hasAny = false;
    for (auto& product : _premiumMarket->GetHardProducts()) {
        if (!IsUnlocked(product)) continue;
        hasAny = true;
        // Cards made through the shelf are cleared with the rest of it, so nothing here has to
        // remove them.
        GetShelf().AddCard<PremiumMarketHard>(_hardItem, *_hardPlace).SetProduct(product);
    }
    // Set on both outcomes, so a hidden tab comes back once a product is unlocked.
    _hardTab->SetActive(hasAny);
}

bool PremiumMarketFullWindow::IsUnlocked(const Systems::PremiumMarket::HardProduct& product) const {
    const int level = _saveManager->GetActiveStorage()->GetCurrentLevel();
    // Every part has to be open: with unlock levels 5 and 12 the product appears at level 12, not
    // at 11. An empty list of boosters or bonuses passes its half.
    return std::ranges::all_of(product.Boosters,
                               [&](auto& part) {
                                   auto& booster = _boosterManager->GetBooster(part.BoosterType);
                                   return booster.BalanceSettings().UnlockLevel <= level;
                               }) &&
           std::ranges::all_of(product.Bonuses, [&](auto& part) {
               return _bonusManager->GetBonus(part.BonusType).BalanceSettings().UnlockLevel <= level;
           });
}

}  // namespace Game::UI
