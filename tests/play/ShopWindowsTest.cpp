/*
 * Plays through the ways to a purchase: a bonus that has run out, empty energy, a price in coins
 * and a product from the store. The tests set the purse or the energy through the managers, then
 * tap the windows by their paths and step frames so that these can open and close. The results are
 * read from the wallet, the pause state and the windows on screen.
 */
#include "engine/scene/Context.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/market/CoinMarket.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/hud/bonuses/UIBonusDisplaySlot.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shop/Checkout.h"
#include "game/shop/PremiumMarketFullWindow.h"
#include "game/shop/storages/EnergyStorageWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabsManager.h"
#include "services/store/LocalStore.h"
#include "tests/play/GameFixture.h"

namespace {

using Game::Managers::BonusManager::BonusType;
using Game::Managers::GameManager::GamePauseManager;

// The windows that sell, as a player meets them.
class ShopWindowsTest : public GameFixture {
protected:
    // From 0.
    void PlayLevel(int level) {
        // Each Await needs the state before it to be reached, and Settle lets the windows come to
        // rest before the next tap. The last tap takes the level from PreGameplay to Gameplay.
        Begin();
        Await(GameState::Menu);
        Session().Execute({"level", std::to_string(level)});
        Settle();
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 300));
        Await(GameState::Gameplay);
    }
};

TEST_F(ShopWindowsTest, ABonusThatHasRunOutIsSoldOnTheSpot) {
    using Game::UI::UIBonusDisplaySlot;
    constexpr auto hammer = BonusType::MultifunctionalHammer;
    PlayLevel(8);
    // The slot belongs to the level, so it is resolved from the container of the scene's own
    // context and not through Get.
    auto& level = Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    auto* slot = level.Resolve<Game::UI::UIBonusDisplay>().GetBonusSlot(hammer);
    auto& bonuses = Get<Game::Managers::BonusManager::BonusManager>();
    auto& coins = Get<Game::Managers::CoinManager::CoinManager>();
    const int price = Get<Game::Managers::CoinMarket::CoinMarket>().GetBonusProduct(hammer).Price;
    // One coin short, then the exact price. With a price of 100 the first round keeps 99 coins and
    // no hammer, and the second ends with 0 coins and one hammer.
    for (const int purse : {price - 1, price}) {
        bonuses.DecreaseBonusCount(hammer, bonuses.GetBonus(hammer).Settings().CountBonus);
        // Increase takes the difference to the wanted purse, which is negative when the player has
        // more than that.
        coins.Increase(purse - coins.GetCount(), true);
        Session().Step(6);
        ASSERT_EQ(slot->GetState(), UIBonusDisplaySlot::EState::Buy);
        slot->GetObject().FindChild("RaycastTarget")->Find<Engine::Button>()->Click();
        Session().Step(60);
        EXPECT_TRUE(Get<GamePauseManager>().IsPaused());
        TapIn("BuyBonusWindow", "Panel/Buy");
        Session().Step(60);
        const bool isSold = purse == price;
        EXPECT_EQ(bonuses.GetBonus(hammer).Settings().CountBonus, isSold ? 1 : 0);
        EXPECT_EQ(coins.GetCount(), isSold ? 0 : purse);
        // A sale ends the pause. A purse that is too small leads on to the market, which keeps the
        // game paused until it is closed.
        EXPECT_EQ(Get<GamePauseManager>().IsPaused(), !isSold) << "the shop has opened";
        if (!isSold) TapIn("PremiumMarketWindow", "Panel/Close");
        Session().Step(60);
        EXPECT_FALSE(Get<GamePauseManager>().IsPaused());
    }
    EXPECT_NE(slot->GetState(), UIBonusDisplaySlot::EState::Buy) << "it can be used at once";
}

TEST_F(ShopWindowsTest, WhoHasNoEnergyIsLedToTheStorage) {
    using namespace Game::UI;
    PlayLevel(8);
    // Drained once the level is under way, because Play without energy brings up BuyEnergyWindow
    // instead of a level.
    auto& energy = Get<Game::Managers::EnergyManager::EnergyManager>();
    while (energy.HasEnergy()) energy.SpendEnergy();
    const auto isStorageOpen = [this] {
        // There is no manager to ask while the menu scene is not loaded, as during the level, and
        // that counts as closed.
        auto* menu = Get<MenuWindowManagerMirror>().GetManager();
        return menu && menu->GetTabsManager().GetWindow<EnergyStorageWindow>().IsShowing();
    };
    // First way: from a lost level, where the storage button also has to bring the player back to
    // the menu.
    Session().Execute({"lose"});
    Settle();
    TapIn("LevelBriefingWindow", "Panel/Play");
    Session().Step(30);
    TapIn("BuyEnergyWindow", "Panel/More/Storage");
    Await(GameState::Menu);
    Settle();
    EXPECT_TRUE(isStorageOpen());

    Tap("HomeButton");
    Session().Step(60);
    EXPECT_FALSE(isStorageOpen());
    // Second way: from the menu itself, where the storage opens and the state stays Menu.
    PressPlay();
    Session().Step(30);
    TapIn("BuyEnergyWindow", "Panel/More/Storage");
    Session().Step(60);
    EXPECT_TRUE(isStorageOpen());
    EXPECT_EQ(State(), GameState::Menu);
}

TEST_F(ShopWindowsTest, ADoubleTapOnAPriceInCoinsPaysOnce) {
    BeginInMenu();
    // Sells one booster yet.
    Session().Execute({"level", "6"});
    const int price =
        Get<Game::Systems::PremiumMarket::PremiumMarket>().GetHardProduct("hard_acceleration").Price;
    auto& coins = Get<Game::Managers::CoinManager::CoinManager>();
    // Enough for two purchases but not for three. With a price of 100 the purse goes from 299 to
    // 199 after the double tap, then to 99 after a calm one. Had the double tap paid twice, it
    // would be 99 at once.
    coins.Increase(3 * price - 1 - coins.GetCount(), true);
    Get<Game::UI::WindowManager>().Show<Game::UI::PremiumMarketFullWindow>();
    TapIn("PremiumMarketFullWindow", "Panel/Tabs/HelpTab");
    Session().Step(20);
    const auto buy = [this] {
        TapIn("PremiumMarketFullWindow", "Panel/Scroll/Content/Help/PremiumMarketHard/Buy");
    };
    buy();
    buy();
    EXPECT_EQ(coins.GetCount(), 2 * price - 1);
    // These frames separate a new tap from the second half of a double tap.
    Session().Step(20);
    buy();
    EXPECT_EQ(coins.GetCount(), price - 1) << "two calm taps buy two";

    Session().Step(20);
    // Now the purse is one coin short: a popup comes up, and its Ok leads to the Coins section of
    // the window that is already open.
    buy();
    Session().Step(60);
    TapIn("GenericPopupWindow", "Panel/Ok");
    Session().Step(60);
    EXPECT_FALSE(Session().Find("PremiumMarketWindow")) << "a shop over the shop";
    const auto* sections = Session().Find("PremiumMarketFullWindow")->FindChild("Panel/Scroll/Content");
    EXPECT_TRUE(sections->FindChild("Coins")->IsActiveSelf());
}

TEST_F(ShopWindowsTest, WhoPaysIsToldWhatBecomesOfIt) {
    BeginInMenu();
    using namespace Services;
    // The store refuses, but two seconds late, which leaves time to look at the wait and to try a
    // second purchase during it.
    Get<LocalStore>().SetBehaviour({.Answer = StoreAnswer::Fail, .AnswerSeconds = 2});
    const auto buy = [this] {
        const auto& product = Get<Game::Systems::PremiumMarket::PremiumMarket>().GetProduct("coins_1");
        Get<Game::UI::Checkout>().Buy(
            {}, std::make_shared<Game::Systems::PremiumMarket::PremiumProduct>(product));
        // The frames of both purchases fall within the two seconds; the 120 further down carry the
        // game past the answer.
        Session().Step(30);
    };
    const auto message = [this]() -> std::string {
        auto* window = Session().Find("PurchaseResultWindow");
        return window ? window->FindChild("Panel/Message")->Find<Engine::Label>()->GetText() : "";
    };
    buy();
    EXPECT_EQ(message(), "") << "the store has the word";
    // A second purchase during the wait is answered with a message of its own.
    buy();
    EXPECT_EQ(message(), "The store is still working on your purchase.");
    Session().Step(120);
    EXPECT_EQ(message(), "The purchase did not go through. Nothing was paid.");
}

}  // namespace
