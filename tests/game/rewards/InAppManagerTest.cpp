/*
 * Runs InAppManager against a store and a receiver that only take notes. The store never calls
 * back: tests play its part by calling OnStoreInitialized, OnStoreFailed, OnPurchased and
 * OnPurchaseFailed on the manager. A payment goes from there to the receiver together with the
 * order it belongs to, and the store is told to finish it only once the goods are saved. Orders
 * are kept in the save, so a second manager over the same root stands for the game after a
 * restart.
 */
#include "game/rewards/market/InAppManager.h"

#include <gtest/gtest.h>

#include "game/records/PremiumProduct.h"
#include "game/rewards/market/IPurchaseReceiver.h"
#include "game/rewards/market/MarketSignals.h"
#include "tests/game/persistence/FakeNetwork.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/FullDisk.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace {

using namespace Game::Systems::PremiumMarket;
using Game::Managers::VersionManager::GameVersion;
using Game::Managers::VersionManager::GameVersionType;

struct Store final : Services::IStore {
    void Initialize(const std::vector<std::string>& productIds, Services::IStoreListener&) override {
        requests.push_back(productIds);
    }
    // Answers with the same product whatever id is asked for, so prices alone can't show that ids
    // are kept apart.
    const Services::StoreProduct* FindProduct(const std::string&) const override { return &product; }
    void Purchase(const std::string&) override {}
    void Finish(const std::string& transactionId) override { finished.push_back(transactionId); }
    bool CanRestorePurchases() const override { return false; }
    void RestorePurchases(std::function<void(bool)>) override {}

    // The price is in millionths: 1'150'000 is 1.15, or 115 hundredths.
    Services::StoreProduct product{.Id = "a", .Price = 1'150'000, .PriceText = {}, .Currency = "eur"};
    std::vector<std::vector<std::string>> requests;
    std::vector<std::string> finished;
};

struct Receiver final : IPurchaseReceiver {
    // Notes the payment before it answers, so refused payments are in the lists too. A payment
    // without a known order comes with null and is noted as 0 coins.
    bool Receive(const std::string&, const PremiumProduct* sold, const BuyResultArgs& payment) override {
        payments.push_back(payment);
        soldCoins.push_back(sold ? sold->Coins : 0);
        return knowsProduct;
    }
    bool knowsProduct = true;
    std::vector<BuyResultArgs> payments;
    std::vector<int> soldCoins;
};

class InAppManagerTest : public testing::Test {
protected:
    InAppManagerTest() {
        root.container.Signals().Declare<PremiumMarketOrderSignal>();
        // The manager gets its receiver from the container through Lazy, so it has to be bound
        // there.
        root.container.BindInstance(receiver).As<IPurchaseReceiver>();
        root.Start();
        manager.Initialize();
    }
    // The save is written once more when the root ends.
    ~InAppManagerTest() override {
        // The manager is destroyed before root, so without this the last write would signal an
        // object that is gone.
        root.container.Signals().EndSubscriptions(Engine::SignalBus::WholeObject(&manager));
    }
    // Brings the store up and orders product "a", but leaves the payment open. The coins serve as
    // a mark that shows later which order a payment was matched with.
    static void Buy(InAppManager& from, int coins) {
        from.InitializePurchasing({"a"});
        from.OnStoreInitialized();
        PremiumProduct product;
        product.Id = "a";
        product.Coins = coins;
        from.BuyProduct(
            product, [] {}, [](auto) {});
    }
    void Pass(double seconds) {
        root.Frame(seconds);
        // The runner belongs to the fixture and not to the root, so it needs its own step after
        // the clock has moved.
        routines.Step();
    }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    TestSupport::SavingRoot root{folder.Path()};
    Store store;
    Receiver receiver;
    TestSupport::FakeNetwork network;
    GameVersion version{"1.4.2", GameVersionType::Prod};
    Engine::RoutineRunner routines{root.clock};
    // Declared last because it is built from the members above, and so it is also destroyed first.
    InAppManager manager{store,
                         Engine::Lazy<IPurchaseReceiver>(root.container),
                         root.Saves(),
                         network,
                         version,
                         routines,
                         root.container.Signals()};
};

TEST_F(InAppManagerTest, AsksUntilTheStoreAnswers) {
    manager.InitializePurchasing({"a", "b"});
    // Only "c" is new here: "b" is known and the empty id is dropped. The request still names all
    // three products. The next call adds nothing, so no third request follows.
    manager.InitializePurchasing({"b", "", "c"});
    manager.InitializePurchasing({"a"});
    const std::vector<std::vector<std::string>> asked{{"a", "b"}, {"a", "b", "c"}};
    EXPECT_EQ(store.requests, asked) << "one session for all, and nothing twice";
    network.isThere = false;
    manager.OnStoreFailed();
    // Twenty seconds give a retry every chance, but none may reach the store without a network.
    for (int i = 0; i < 20; ++i) Pass(1);
    EXPECT_EQ(store.requests.size(), 2u) << "no network";
    EXPECT_FALSE(manager.HasAnswered());
    network.isThere = true;
    Pass(1);
    ASSERT_EQ(store.requests.size(), 3u);
    // The retry asks for the whole collected list, not just for the ids of the last call.
    EXPECT_EQ(store.requests[2], asked[1]);
    manager.OnStoreInitialized();
    EXPECT_TRUE(manager.HasAnswered());
    EXPECT_EQ(manager.GetPrice("a").ToHundredths(), 115);
}

TEST_F(InAppManagerTest, FinishesAPaymentWhenItsGoodsAreSaved) {
    manager.InitializePurchasing({"a"});
    manager.OnStoreInitialized();
    receiver.knowsProduct = false;
    // The fields are product id, transaction id and receipt.
    manager.OnPurchased({"a", "1", ""});
    Pass(1);
    EXPECT_TRUE(store.finished.empty()) << "nobody knows what it was for";
    receiver.knowsProduct = true;
    {
        // The receiver accepts the goods, but the save can't be written while this object lives,
        // so the payment must stay unfinished.
        TestSupport::FullDisk disk(10);
        manager.OnPurchased({"a", "1", ""});
        EXPECT_TRUE(store.finished.empty()) << "a kill now would lose the goods";
    }
    // Once the disk has room again, a later write succeeds and the payment is finished without a
    // new call from the store.
    Pass(6);
    EXPECT_EQ(store.finished, std::vector<std::string>{"1"});
    // The same transaction again: the goods are not handed out twice (two payments noted, one
    // refused and one accepted), but the store is told once more.
    manager.OnPurchased({"a", "1", ""});
    EXPECT_EQ(receiver.payments.size(), 2u);
    EXPECT_EQ(store.finished.size(), 2u) << "the store had not heard";
}

TEST_F(InAppManagerTest, APaymentIsForWhatWasSoldAndNotForWhatWasRefused) {
    Buy(manager, 7);
    // The game was killed before the store has answered.
    InAppManager later(store, Engine::Lazy<IPurchaseReceiver>(root.container), root.Saves(), network, version,
                       routines, root.container.Signals());
    // The order for 7 is still open in the save. The one for 8 is refused because of it and must
    // be dropped without taking the 7 along.
    Buy(later, 8);
    later.OnPurchaseFailed("a", Services::StoreFailure::ExistingPurchasePending);
    later.OnPurchased({"a", "1", ""});
    Buy(later, 9);
    later.OnPurchaseFailed("a", Services::StoreFailure::PaymentDeclined);
    // The order for 9 was declined and 7 is already used up, so this payment has no order and is
    // noted as 0.
    later.OnPurchased({"a", "2", ""});
    EXPECT_EQ(receiver.soldCoins, (std::vector{7, 0}));
}

TEST_F(InAppManagerTest, TwoOrdersOfAProductAreBothHandedOut) {
    const auto start = [this] {
        // Shares no memory with the earlier managers, so it can know their orders only from the
        // save. Returned directly, it is built in place and never moved.
        return InAppManager(store, Engine::Lazy<IPurchaseReceiver>(root.container), root.Saves(), network,
                            version, routines, root.container.Signals());
    };
    Buy(manager, 7);
    auto later = start();
    Buy(later, 8);
    // The game was killed twice before the store has answered.
    auto last = start();
    last.InitializePurchasing({"a"});
    last.OnStoreInitialized();
    // Three payments meet two open orders: the newest, 8, is used first, then 7, and the third
    // finds none.
    for (const char* payment : {"1", "2", "3"}) last.OnPurchased({"a", payment, ""});
    EXPECT_EQ(receiver.soldCoins, (std::vector{8, 7, 0})) << "the store doesn't say which one is paid";
}

TEST_F(InAppManagerTest, WaitsForPricesBeforeItRecordsAPayment) {
    manager.InitializePurchasing({"a"});
    // Prices aren't known yet, so the payment is held back. It must not be remembered as handled
    // either, or the same transaction below would be taken for a repeat.
    manager.OnPurchased({"a", "1", ""});
    EXPECT_TRUE(receiver.payments.empty());
    manager.OnStoreInitialized();
    manager.OnPurchased({"a", "1", ""});
    ASSERT_EQ(receiver.payments.size(), 1u);
    EXPECT_DOUBLE_EQ(receiver.payments[0].Price, 1.15);
}

TEST_F(InAppManagerTest, ReadsReceiptsOfBothKinds) {
    manager.InitializePurchasing({"a"});
    manager.OnStoreInitialized();
    // The payload is JSON inside a JSON string. Its "json" part becomes both Receipt and Payload,
    // and its "signature" part becomes Signature: "order", "order", "seal".
    const auto* signedReceipt = R"({"Payload": "{\"json\": \"order\", \"signature\": \"seal\"}"})";
    manager.OnPurchased({"a", "1", signedReceipt});
    manager.OnPurchased({"a", "2", "plain"});
    ASSERT_EQ(receiver.payments.size(), 2u);
    const auto& first = receiver.payments[0];
    EXPECT_EQ(first.Receipt + first.Payload + first.Signature, "orderorderseal");
    EXPECT_EQ(first.FullReceipt, signedReceipt);
    // The store gives the currency as "eur", so matching must not depend on upper case.
    EXPECT_EQ(first.CurrencyType, Game::Managers::CurrencyManager::CurrencyType::EUR);
    const auto& second = receiver.payments[1];
    // A receipt that isn't JSON is used whole as Receipt and Payload, and the transaction id "2"
    // takes the place of the signature.
    EXPECT_EQ(second.Receipt + second.Payload + second.Signature, "plainplain2");
}

}  // namespace
