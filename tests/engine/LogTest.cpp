/*
 * Catches one warning in a sink of its own, then puts the previous sink back for later tests.
 */
#include "engine/base/Log.h"

#include <gtest/gtest.h>

TEST(Log, GoesToTheSinkThatIsSet) {
    std::string seen;
    auto before = Engine::Log::SetSink([&](Engine::Log::Channel, std::string_view line) { seen = line; });
    Engine::Log::Warning("{} is missing", "hut.png");
    Engine::Log::SetSink(before);
    EXPECT_EQ(seen, "hut.png is missing");
}
