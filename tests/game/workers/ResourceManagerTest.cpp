/*
 * Follows one stock of goods through pushes and pops, and compares the balance, the totals that
 * came and went, and the number of change signals.
 */
#include "game/workers/tasks/ResourceManager.h"

#include <gtest/gtest.h>

namespace Game::Level {

using enum Entities::EResourceType;

TEST(ResourceManager, CountsWhatIsThereWhatCameAndWhatWent) {
    Engine::SignalBus signals;
    Engine::Lifetime life;
    signals.Declare<ResourceChangedSignal>();
    int changes = 0;
    signals.Subscribe<ResourceChangedSignal>(life, [&](auto&) { ++changes; });
    ResourceManager stock(signals, {{3, Food}});
    stock.Initialize();

    stock.Push({{2, Wood}, {1, Food}});
    EXPECT_TRUE(stock.HasResources({{4, Food}, {4, Food}})) << "each stack alone";
    // The food would do, but 3 wood are wanted and 2 are there. A refused pop must take nothing,
    // not even the part that could be paid.
    EXPECT_FALSE(stock.TryPop({{4, Food}, {3, Wood}}));
    EXPECT_EQ(stock.GetStack(), (ResourceStacks{{4, Food}, {2, Wood}}));
    EXPECT_EQ(changes, 2);

    // Unlike TryPop, Pop does not refuse: 4 - 5 leaves -1, so one more food then lacks 2.
    stock.Pop({{5, Food}});
    EXPECT_EQ(stock.GetResourceCount(Food), -1) << "paid from what is still to come";
    EXPECT_EQ(stock.GetNotEnoughResources({{1, Food}, {1, Wood}}), (ResourceStacks{{2, Food}}));
    EXPECT_EQ(stock.GetCollected(), (ResourceStacks{{4, Food}, {2, Wood}}));
    EXPECT_EQ(stock.GetSpended(), (ResourceStacks{{5, Food}}));

    stock.Push({{0, Club}});
    stock.Push({});
    EXPECT_EQ(changes, 3) << "nothing moved";
    // The wanted amounts do not matter here; one kind with a balance above zero is enough.
    EXPECT_TRUE(stock.HasNonzeroResources({{9, Wood}, {9, Club}}));
    EXPECT_FALSE(stock.HasNonzeroResources({{1, Food}, {1, Club}}));
}

}  // namespace Game::Level
