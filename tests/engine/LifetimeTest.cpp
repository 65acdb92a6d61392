/*
 * Follows one Lifetime past its end: hooks run latest first, and a token that outlives it still
 * answers.
 */
#include "engine/base/Lifetime.h"

#include <gtest/gtest.h>

#include <string>

using Engine::Lifetime;

TEST(Lifetime, RunsHooksLatestFirstAndSkipsDroppedOnes) {
    std::string order;
    Lifetime::Token token;
    {
        Lifetime life;
        token = life.GetToken();
        auto a = life.OnEnd([&] { order += 'a'; });
        auto b = life.OnEnd([&] { order += 'b'; });
        auto c = life.OnEnd([&] {
            order += 'c';
            // Drops b before its turn, which leaves "ca" instead of "cba".
            b.Drop();
        });
        EXPECT_TRUE(token.IsAlive());
        life.End();
        EXPECT_EQ(order, "ca");
    }
    EXPECT_FALSE(token.IsAlive());
    // Runs at once, as the life is over.
    auto late = token.OnEnd([&] { order += 'd'; });
    EXPECT_EQ(order, "cad");
}
