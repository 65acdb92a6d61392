/*
 * Checks that a group of analytics services still passes a report on to the others when one of
 * them throws. Two services are bound under the same interface, and the group resolved from the
 * container gets the report.
 */
#include "game/analytics/GameAnalyticsGroup.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "tests/support/LogLines.h"

namespace Game::Systems::AnalyticsSystem {
namespace {

class Failing final : public IGameAnalytics {
public:
    void Report(const AnyReport&) override { throw std::runtime_error("no connection"); }
};
class Counting final : public IGameAnalytics {
public:
    void Report(const AnyReport&) override { ++count; }
    int count = 0;
};

// Purchases are reported before the goods are saved.
TEST(GameAnalyticsGroupTest, AServiceThatFailsHurtsNobodyElse) {
    const TestSupport::LogLines log;
    Engine::Container container{"root"};
    Failing failing;
    Counting counting;
    // The failing service is bound first, so a group that reports in this order meets the
    // exception before it reaches the counter.
    container.BindInstance<IGameAnalytics>(failing);
    container.BindInstance<IGameAnalytics>(counting);
    container.Bind<GameAnalyticsGroup>();
    container.Resolve<GameAnalyticsGroup>().Report(NoEnergy{});
    EXPECT_EQ(counting.count, 1);
    EXPECT_EQ(log.CountOf("no connection"), 1);
}

}  // namespace
}  // namespace Game::Systems::AnalyticsSystem
