/*
 * Checks that the coin count stops at the largest int instead of wrapping round to a negative
 * number.
 */
#include "game/economy/wallets/CoinManager.h"

#include <limits>

#include "tests/game/economy/EconomyTest.h"

namespace {

using Game::Managers::CoinManager::CoinManager;
using Game::Managers::CoinManager::CoinSettings;

class CoinManagerTest : public TestSupport::EconomyTest {};

TEST_F(CoinManagerTest, MoreThanCanBeCountedIsNoDebt) {
    constexpr int most = std::numeric_limits<int>::max();
    root.Active().SetCoinCount(most - 5);
    root.container.BindValue(CoinSettings());
    root.container.Bind<CoinManager>();
    root.Start();
    auto& coins = root.container.Resolve<CoinManager>();
    // Only 5 more fit below the limit, so 10 must fill it up and lose the rest.
    coins.Increase(10, true);
    EXPECT_EQ(coins.GetCount(), most);
}

}  // namespace
