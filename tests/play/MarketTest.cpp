/*
 * Buys from the premium shop in a running game, with LocalStore answering for the store, and
 * follows the payment to the saved wallet. SetStore decides how the store answers, Buy starts a
 * purchase, and the frames stepped afterwards let the answer arrive; bought and refusals record
 * which callback came. Coins reads the live wallet and SavedCoins the save, so goods that were
 * shown but not stored would be noticed. SaleTest adds local servers for offers and for the time,
 * because a sale depends on both and on the player's level.
 */
#include <fmt/format.h>

#include <chrono>
#include <thread>

#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/rewards/market/InAppManager.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/rewards/market/SaleManager.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shared/GameSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/WalletSignals.h"
#include "game/shop/PremiumMarketTabController.h"
#include "game/shop/PremiumMarketTabWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabsManager.h"
#include "services/store/LocalStore.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"
#include "tests/support/UdpResponder.h"

namespace {

using namespace Game::Systems::PremiumMarket;
using Game::Managers::CoinManager::CoinManager;
using Services::LocalStoreBehaviour;
using Services::StoreAnswer;
using enum BuyRequestFailureReason;

// Buys in the running game with the stand-in for the store.
class MarketTest : public GameFixture {
protected:
    void GoToMenu(const Drive::SessionOptions& options) { BeginInMenu(options); }
    void SetStore(const LocalStoreBehaviour& behaviour) {
        Get<Services::LocalStore>().SetBehaviour(behaviour);
    }
    void Buy(const std::string& id) {
        auto& market = Get<PremiumMarket>();
        // The product is a copy of the catalogue entry. The callbacks write to the fixture and may
        // run frames later or, for some refusals, before PurchaseProduct returns.
        auto product = std::make_shared<PremiumProduct>(market.GetProduct(id));
        market.PurchaseProduct(
            {100, 100, 0}, product, [this] { ++bought; },
            [this](auto reason) { refusals.push_back(reason); });
    }
    int Coins() { return Get<CoinManager>().GetCount(); }
    int SavedCoins() {
        return Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage()->GetCoinCount(-1);
    }

    int bought = 0;
    std::vector<BuyRequestFailureReason> refusals;
};

TEST_F(MarketTest, WhatIsPaidForBelongsToThePlayerAtOnce) {
    using namespace Game::Managers;
    GoToMenu(Options());
    SetStore({.Answer = StoreAnswer::Confirm, .AnswerSeconds = 0});
    EXPECT_EQ(Get<PremiumMarket>().GetProduct("coins_3").Price, 499);
    EXPECT_EQ(Get<PremiumMarket>().GetProduct("coins_3").PriceTitle, "$4.99");
    const int coins = Coins();
    int shown = coins;
    Engine::Lifetime life;
    Root().Signals().Subscribe<Game::Managers::CoinManager::CoinsUpdatedSignal>(
        life, [&](const auto& signal) { shown = signal.Count; });
    Buy("coins_3");
    Session().Step(2);
    EXPECT_EQ(bought, 1);
    // The save has the coins at once, while the count sent with CoinsUpdatedSignal lags behind and
    // catches up by the end of Settle.
    EXPECT_EQ(SavedCoins(), coins + 1000);
    EXPECT_LT(shown, coins + 1000) << "the counter follows the icons";
    Settle();
    EXPECT_EQ(shown, coins + 1000);

    auto& hammer = Get<BonusManager::BonusManager>().GetBonus(BonusManager::BonusType::MultifunctionalHammer);
    const int hammers = hammer.Settings().CountBonus;
    Buy("bundle_2");
    Session().Step(2);
    // The bundle adds 700 to the 1000 coins from before, and 12 hours of energy, which are 43200
    // seconds.
    EXPECT_EQ(SavedCoins(), coins + 1700);
    EXPECT_EQ(hammer.Settings().CountBonus, hammers + 8);
    EXPECT_NEAR(Get<EnergyManager::EnergyManager>().TimeToRestore(), 12 * 3600, 5);
    auto& save = *Get<SaveManager::ISaveManager>().GetActiveStorage();
    EXPECT_TRUE(save.GetIsPayUser());
    // The largest single payment is kept, not the sum. The two values after it are one lower than
    // the numbers in the ids: coins_3 gives 2, bundle_2 gives 1.
    EXPECT_FLOAT_EQ(save.GetMaximumPayUser(), 4.99f);
    EXPECT_EQ(save.GetMaxHardPack(), 2);
    EXPECT_EQ(save.GetMaxBundle(), 1);
}

TEST_F(MarketTest, APaymentWithoutAnAnswerIsHandedOutOnceAfterTheGameWasKilled) {
    auto options = Options();
    GoToMenu(options);
    SetStore({.Answer = StoreAnswer::Confirm, .LosesAnswers = true});
    const int coins = Coins();
    auto offer = std::make_shared<PremiumProduct>(Get<PremiumMarket>().GetProduct("coins_3"));
    // An amount set on this copy alone, so the 7001 coins after the restart must come from what
    // was stored with the purchase and not from a fresh look at the catalogue.
    offer->Coins = 7001;
    Get<PremiumMarket>().PurchaseProduct({}, offer, [this] { ++bought; }, {});
    Session().Step(120);
    EXPECT_EQ(Coins(), coins);

    // What the device holds now; the first game never ends as it should.
    TestSupport::TemporaryFolder later;
    std::filesystem::copy(options.launch.data, later.Path(), std::filesystem::copy_options::recursive);
    options.launch.data = later.Path();
    // The first start hands the goods out, the second must not do it again.
    for (int start = 0; start < 2; ++start) {
        GoToMenu(options);
        EXPECT_EQ(Coins(), coins + 7001) << "whatever is sold by now, start " << start;
        EXPECT_EQ(SavedCoins(), coins + 7001) << start;
    }
    // The callback belonged to the first game, so goods handed out at a later start do not reach
    // it.
    EXPECT_EQ(bought, 0);
}

TEST_F(MarketTest, WhoTriesAgainAfterALostAnswerGetsWhatHeHasPaidFor) {
    GoToMenu(Options());
    SetStore({.Answer = StoreAnswer::Confirm, .LosesAnswers = true});
    const int coins = Coins();
    Buy("coins_3");
    Session().Step(120);
    // The second try is refused at once, yet the unanswered payment is completed within the next
    // 60 frames, and the coins come once.
    Buy("coins_3");
    EXPECT_EQ(refusals, std::vector{ExistingPurchasePending});
    Session().Step(60);
    EXPECT_EQ(bought, 1);
    EXPECT_EQ(SavedCoins(), coins + 1000);
    EXPECT_FLOAT_EQ(Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage()->GetMaximumPayUser(),
                    4.99f);
}

TEST_F(MarketTest, AnAnnouncementThatComesTwiceGivesNothingMore) {
    GoToMenu(Options());
    SetStore({.Answer = StoreAnswer::Confirm, .AnswerSeconds = 0});
    const int coins = Coins();
    Buy("coins_1");
    Session().Step(2);
    ASSERT_EQ(SavedCoins(), coins + 160);
    // The store has not heard that the goods were handed out.
    auto& receiver = Get<InAppManager>();
    // Both calls name the same purchase, so just one counts: 160 from Buy and 160 from here make
    // 320.
    for (int i = 0; i < 2; ++i) receiver.OnPurchased({"coins_1", "again", ""});
    EXPECT_EQ(SavedCoins(), coins + 320);
}

TEST_F(MarketTest, ADoubleTapOnAPriceDoesNotPayYet) {
    GoToMenu(Options());
    Buy("coins_3");
    Session().Step(10);
    // Ten frames after the purchase began the tap is ignored; the same tap 60 frames later pays.
    Session().Tap("Pay");
    Session().Step(60);
    EXPECT_EQ(bought, 0);
    Session().Tap("Pay");
    Session().Step(60);
    EXPECT_EQ(bought, 1);
}

TEST_F(MarketTest, WithoutAPaymentNothingChanges) {
    struct Case {
        LocalStoreBehaviour behaviour;
        BuyRequestFailureReason reason;
    };
    GoToMenu(Options());
    const int coins = Coins();
    for (auto& c : {Case{{.Answer = StoreAnswer::Cancel}, UserCancelled},
                    Case{{.Answer = StoreAnswer::Fail}, PaymentDeclined},
                    Case{{.Answer = StoreAnswer::Fail, .Failure = Services::StoreFailure::SignatureInvalid},
                         SignatureInvalid}}) {
        // Refusals add up over the cases, and the comparisons below are exact.
        refusals.clear();
        SetStore(c.behaviour);
        Buy("coins_3");
        EXPECT_TRUE(refusals.empty());
        Buy("coins_3");
        EXPECT_EQ(refusals, std::vector{ExistingPurchasePending}) << "one at a time";
        Session().Step(60);
        EXPECT_EQ(refusals, (std::vector{ExistingPurchasePending, c.reason}));
    }
    EXPECT_EQ(Coins(), coins);
    EXPECT_EQ(bought, 0);
}

TEST_F(MarketTest, ANewCatalogueIsPricedBeforeAnythingIsSold) {
    using namespace Game::Managers;
    GoToMenu(Options());
    const auto& market = Get<PremiumMarket>();
    Get<SaveManager::ISaveManager>().GetActiveStorage()->SetLevelGroup(VersionManager::GameLevelGroup::C);
    // A new level group brings another catalogue. Until its prices have arrived they are 0 and Buy
    // is refused with NotInitialized; 60 frames later the price is 499.
    Root().Signals().Fire(PackManager::Signals::LevelGroupChangedSignal{});
    EXPECT_EQ(market.GetProduct("coins_3").Price, 0);
    Buy("coins_3");
    EXPECT_EQ(refusals, std::vector{NotInitialized});
    Session().Step(60);
    EXPECT_EQ(market.GetProduct("coins_3").Price, 499);
    EXPECT_EQ(Get<InAppManager>().GetPriceString("coins_3"), "4.99 USD");
    EXPECT_EQ(Get<InAppManager>().GetPrice("unknown").ToHundredths(), 0);
}

TEST_F(MarketTest, TheServersLastCatalogueIsSoldFromTheStart) {
    auto options = Options();
    // Must lie in the data folder before the start. The amount differs from the 160 coins that
    // coins_1 brings otherwise, so it shows which catalogue was read.
    Engine::Files::Write(
        options.launch.data / "patch_store.json",
        R"({"products": [{"type": "pack", "product_id": "coins_1", "coins": 7001, "price": 99}]})");
    GoToMenu(options);
    EXPECT_EQ(Get<PremiumMarket>().GetProduct("coins_1").Coins, 7001);
}

TEST_F(MarketTest, SellsForCoinsToWhoHasEnough) {
    GoToMenu(Options());
    auto& market = Get<PremiumMarket>();
    auto& coins = Get<CoinManager>();
    auto hammer = market.GetHardProduct("hard_hammer");
    // Set on the local copy; the two hours are what makes the lives unlimited below.
    hammer.LifeHours = 2;
    // Leaves one coin less than two hammers cost: at a price of 100 that is 199, so the first is
    // sold, 99 remain and the second is refused. The amount is negative if the player has more
    // than that.
    coins.Increase(2 * hammer.Price - 1 - coins.GetCount(), true);
    EXPECT_TRUE(market.PurchaseHardProduct({0, 0, 0}, hammer));
    EXPECT_FALSE(market.PurchaseHardProduct({0, 0, 0}, hammer)) << "a coin too few";
    EXPECT_EQ(SavedCoins(), hammer.Price - 1);
    using namespace Game::Managers::BonusManager;
    EXPECT_EQ(Get<BonusManager>().GetBonus(BonusType::MultifunctionalHammer).Settings().CountBonus, 4);
    EXPECT_TRUE(Get<Game::Managers::LifesManager::LifesManager>().IsInfinity());
}

// What the pack server offers, to a player who has come far enough.
class SaleTest : public MarketTest {
protected:
    SaleTest() { server.Serve(GAME_PACK_SERVER); }

    void GoToMenuAtLevel(int level, const std::string& timeServer = {}) {
        auto options = Options();
        options.launch.packServer = server.Url();
        options.launch.timeServer = timeServer;
        GoToMenu(options);
        Session().Execute({"level", std::to_string(level)});
        // The servers answer over real sockets, so real time has to pass between the frames: at
        // least 200 ms here.
        for (int i = 0; i < 200; ++i) {
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            Session().Step(1);
        }
        using namespace Game::Managers::GameManager;
        // The level was set when the game was already in the menu, so the state change is
        // announced once more for the new level to count.
        Root().Signals().Fire(GameStateChangedSignal{GameState::Menu, GameState::Empty});
        Session().Step(60);
    }
    std::string ActiveSale() {
        const auto sale = Get<Game::Managers::SaleManager::SaleManager>().GetActiveSale();
        return sale ? sale->SaleId + " " + sale->PriceTitle : "";
    }

    TestSupport::HttpServer server;
    // In November 2023.
    TestSupport::UdpResponder time{[](const std::string&) {
        std::string answer(48, '\0');
        answer[0] = 0x1C;
        answer[1] = 2;
        // The four bytes are read as a C string, so none of them may be zero, or the answer gets
        // shorter than 48 bytes.
        return answer.replace(40, 4, "\xE8\xF0\xA2\xC0");
    }};
    // Declared after time, whose port it needs when it is initialised.
    std::string trustedTime = fmt::format("127.0.0.1:{}", time.Port());
};

TEST_F(SaleTest, ComesOnceAndGoesWithItsPurchase) {
    GoToMenuAtLevel(9, trustedTime);
    EXPECT_EQ(ActiveSale(), "") << "not yet";
    // Without a time server the date is unknown, and no sale starts at a level that has one as
    // soon as the time is there.
    GoToMenuAtLevel(10);
    EXPECT_EQ(ActiveSale(), "") << "nobody knows what day it is";
    GoToMenuAtLevel(10, trustedTime);
    ASSERT_EQ(ActiveSale(), "tier_11_first $1.99");

    SetStore({.Answer = StoreAnswer::Confirm, .AnswerSeconds = 0});
    const int coins = Coins();
    Engine::Lifetime life;
    Root().Signals().Subscribe<Game::Managers::SaveManager::SaveSignal>(life, [&](const auto& signal) {
        auto& save = *signal.ActiveSaveStorage;
        // Both sides are true or both false in a save: coins without the purchased mark, or the
        // mark without the coins, would double or lose the goods if the game were killed in
        // between.
        EXPECT_EQ(save.GetCoinCount(-1) > coins, save.GetSales()->back()->IsPurchased) << "in one write";
    });
    Get<PremiumMarket>().PurchaseProduct(
        {0, 0, 0}, Get<Game::Managers::SaleManager::SaleManager>().GetActiveSale(), [this] { ++bought; }, {});
    while (bought == 0) Session().Step(1);
    EXPECT_EQ(ActiveSale(), "") << "in the same frame";
    EXPECT_EQ(SavedCoins(), coins + 300);
    GoToMenuAtLevel(12, trustedTime);
    EXPECT_EQ(ActiveSale(), "");
    GoToMenuAtLevel(20, trustedTime);
    EXPECT_EQ(ActiveSale(), "tier_21_again $9.99") << "for who has paid before";
}

TEST_F(SaleTest, TheShopCanBeAPageOfTheMenu) {
    using namespace Game::UI;
    GoToMenuAtLevel(8);
    auto& tabs = Get<MenuWindowManagerMirror>().GetManager()->GetTabsManager();
    auto& page = tabs.GetWindow<PremiumMarketTabWindow>();
    const auto* panel = page.GetObject().FindChild("Panel");
    const auto isThere = [panel](const std::string& path) {
        const auto* object = panel->FindChild(path);
        return object && object->IsActive();
    };
    tabs.Show(page);
    Session().Step(60);
    EXPECT_TRUE(isThere("Scroll/Content/Bundles/PremiumMarketItemPack"));
    TapIn("PremiumMarketTabWindow", "Panel/Tabs/CoinsTab");
    Session().Step(30);
    EXPECT_FALSE(isThere("Scroll/Content/Bundles"));
    EXPECT_TRUE(isThere("Scroll/Content/Coins/PremiumMarketCoins"));
    // The page has no tab for Boosters, so it falls back to Bundles.
    panel->Find<PremiumMarketTabController>()->SelectTab(EPremiumMarketType::Boosters);
    EXPECT_TRUE(isThere("Scroll/Content/Bundles")) << "the first for what it has not";
    tabs.ShowTab(Game::Managers::GameManager::ETab::Home);
    EXPECT_FALSE(page.IsShowing());
}

}  // namespace
