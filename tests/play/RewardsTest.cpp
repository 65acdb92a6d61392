/*
 * Gives rewards in a running game and checks what the player owns afterwards. Each test begins in
 * the menu, hands a list of rewards to RewardGiver, and reads the result from the managers or from
 * signals caught on the root container. Ownership and display are checked apart: the managers tell
 * what is owned, CoinsUpdatedSignal what the counter shows while coins fly.
 */
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/RewardGiver.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shared/WalletSignals.h"
#include "tests/play/GameFixture.h"

namespace {

using namespace Game::Rewards;

class RewardsTest : public GameFixture {
protected:
    int Coins() { return Get<Game::Managers::CoinManager::CoinManager>().GetCount(); }
    int Hammers() {
        using namespace Game::Managers::BonusManager;
        return Get<BonusManager>().GetBonus(BonusType::MultifunctionalHammer).Settings().CountBonus;
    }
};

TEST_F(RewardsTest, BelongToThePlayerThoughTheGameIsKilledInMidFlight) {
    auto options = Options();
    BeginInMenu(options);
    const int coins = Coins();
    const int hammers = Hammers();
    int shown = coins;
    Engine::Lifetime life;
    Root().Signals().Subscribe<Game::Managers::CoinManager::CoinsUpdatedSignal>(
        life, [&](const auto& signal) { shown = signal.Count; });
    Get<RewardGiver>().Give({{ERewardKind::Coins, 30}, {ERewardKind::Hammer, 2}},
                            {.Flight = RewardFlight{{100, 100, 0}}});

    // What the device holds now; the first game knows nothing of it.
    TestSupport::TemporaryFolder later;
    // Copied before any frame has run since Give, so the coins and hammers have to be on disk by
    // the time Give returns, not when the flight lands.
    std::filesystem::copy(options.launch.data, later.Path(), std::filesystem::copy_options::recursive);
    Settle();
    EXPECT_EQ(shown, coins + 30);
    options.launch.data = later.Path();
    BeginInMenu(options);
    EXPECT_EQ(Coins(), coins + 30);
    EXPECT_EQ(Hammers(), hammers + 2);
}

TEST_F(RewardsTest, RestoresGoWhereThereIsRoom) {
    using enum ERestoreRounding;
    struct Case {
        int energy, restores;
        ERestoreRounding rounding;
        int energyThen, parcels;
    };
    BeginInMenu();
    auto& energy = Get<Game::Managers::EnergyManager::EnergyManager>();
    // The live record behind the energy manager: writing CurrentCount here sets the energy that
    // GetCurrentEnergy returns, with no need of a new game for each case.
    auto& record =
        *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage()->GetEnergyManagerSettings();
    int parcels = 0;
    Engine::Lifetime life;
    Root().Signals().Subscribe<Game::Managers::EnergyStorageManager::PushEnergyToStorageSignal>(
        life, [&](const auto&) { ++parcels; });
    // A restore is worth 5 energy and the bar ends at 50, so 3 restores take 30 to 45. Up may fill
    // a gap smaller than a restore: 47 becomes 50 with no parcel. Down uses whole restores alone:
    // at 47 both become parcels, at 40 two fit and three are stored. A million restores at a full
    // bar make 10 parcels, not a million signals.
    for (const auto& one : std::vector<Case>{{48, 1, Up, 50, 1},
                                             {47, 1, Up, 50, 0},
                                             {30, 3, Up, 45, 0},
                                             {50, 2, Up, 50, 2},
                                             {47, 2, Down, 47, 2},
                                             {40, 5, Down, 50, 3},
                                             {50, 1'000'000, Up, 50, 10}}) {
        record.CurrentCount = one.energy;
        parcels = 0;
        Get<RewardGiver>().Give({{ERewardKind::Restore, one.restores}}, {.Rounding = one.rounding});
        EXPECT_EQ(energy.GetCurrentEnergy(), one.energyThen) << one.energy;
        EXPECT_EQ(parcels, one.parcels) << one.energy;
    }
}

TEST_F(RewardsTest, ManyCoinsAreCountedEvenlyAsTheyLand) {
    BeginInMenu();
    std::vector<int> shown{Coins()};
    Engine::Lifetime life;
    Root().Signals().Subscribe<Game::Managers::CoinManager::CoinsUpdatedSignal>(
        life, [&](const auto& signal) { shown.push_back(signal.Count); });
    Get<RewardGiver>().Give({{ERewardKind::Coins, 77}}, {.Flight = RewardFlight{{100, 100, 0}}});
    Settle();
    EXPECT_EQ(shown.back(), shown.front() + 77);
    // Steps of at most 3 mean that 77 coins need at least 26 updates, so a single jump at the end
    // fails.
    for (std::size_t i = 1; i < shown.size(); ++i) EXPECT_LE(shown[i] - shown[i - 1], 3);
}

TEST_F(RewardsTest, NobodyHasSoMuchThatItBecomesADebt) {
    BeginInMenu();
    // Twice 2,000,000,000 is past the 2,147,483,647 that a 32-bit int holds. A plain sum would
    // wrap to about -295 million, which the checks for more than zero would catch.
    for (int i = 0; i < 2; ++i)
        Get<RewardGiver>().Give({{ERewardKind::Coins, 2'000'000'000}, {ERewardKind::Hammer, 2'000'000'000}},
                                {});
    EXPECT_GT(Coins(), 0);
    EXPECT_GT(Hammers(), 0);
}

}  // namespace
