/*
 * Checks which text and channel LogSystem gives a line, and when it drops one. The fixture swaps
 * the engine's log sink for one that copies lines into a vector, which the tests then compare.
 */
#include "game/shared/LogSystem.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/base/Log.h"
#include "game/shared/GameVersion.h"

using Engine::Log::Channel;
using Game::Managers::VersionManager::GameVersion;
using Game::Managers::VersionManager::GameVersionType;
using Game::Systems::LogSystem;
using testing::ElementsAre;
using testing::Pair;

class LogSystemTest : public testing::Test {
protected:
    LogSystemTest() {
        _before = Engine::Log::SetSink(
            [this](Channel channel, std::string_view line) { lines.emplace_back(channel, line); });
    }
    // The sink holds this fixture's `this`, so the former one must be back before `lines` is gone.
    ~LogSystemTest() override { Engine::Log::SetSink(_before); }

    std::vector<std::pair<Channel, std::string>> lines;

private:
    Engine::Log::Sink _before;
};

TEST_F(LogSystemTest, FormatsPartsAndChoosesTheChannel) {
    LogSystem log({"1.0", GameVersionType::QA}, {});
    // Constructing a LogSystem logs a line of its own, which would otherwise come first in the
    // list.
    lines.clear();
    log.LogTrace("a", 5, 1.5f);
    log.LogInfo();
    log.LogWarning("w");
    // Braces in a message must come through as plain text and not be read as a format.
    log.LogFatal("{}");
    EXPECT_THAT(lines,
                ElementsAre(Pair(Channel::Info, "[Trace] a, 5, 1.5"), Pair(Channel::Info, "[Info] "),
                            Pair(Channel::Warning, "[Warning] w"), Pair(Channel::Error, "[Fatal] {}")));
}

TEST_F(LogSystemTest, FiltersByTheKindOfBuildOnceThereIsAnInstance) {
    LogSystem::Trace("early");
    {
        // Only while the Stage instance lives are both static and member calls dropped; its own
        // Info line still passes.
        LogSystem log({"1.0", GameVersionType::Stage}, {});
        LogSystem::Trivial("dropped");
        log.LogTrace("dropped");
    }
    LogSystem::Trace("late");
    EXPECT_THAT(lines, ElementsAre(Pair(Channel::Info, "[Trace] early"),
                                   Pair(Channel::Info, "[Info] Logging system initialized"),
                                   Pair(Channel::Info, "[Trace] late")));
}
