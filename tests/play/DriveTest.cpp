/*
 * Tests the text commands by which a session is driven from outside. Each line is split into
 * words, executed by the session and answered in JSON, where a refusal carries an error entry. The
 * tests compare repeated runs, check which taps and values are refused, and send random touches
 * while listening to the error log. Runs that are compared get a data folder of their own, so that
 * nothing saved by one reaches the next.
 */
#include "engine/base/Log.h"
#include "engine/data/Files.h"
#include "engine/physics/Collider.h"
#include "tests/play/GameFixture.h"

namespace {

using Drive::Json;

// Splits at white space and drops runs of it. A name with a blank arrives as several words: "tap
// Big stone" becomes three, yet the answer names "Big stone".
std::vector<std::string> Words(const std::string& line) {
    std::vector<std::string> words;
    std::istringstream stream(line);
    for (std::string word; stream >> word;) words.push_back(word);
    return words;
}

class DriveTest : public GameFixture {
protected:
    Json Do(const std::string& line) { return Session().Execute(Words(line)); }
};

TEST_F(DriveTest, TheSameOptionsAndCommandsGiveTheSameRun) {
    const TestSupport::TemporaryFolder pictures;
    const auto play = [&](const std::string& name) {
        // The folder lives as long as this call, so the run must be ended before the lambda
        // returns. The pictures lie in the outer folder and can still be compared afterwards.
        const TestSupport::TemporaryFolder data;
        auto options = Options();
        options.launch.data = data.Path();
        options.seed = 5;
        Begin(options);
        std::string answers;
        for (auto* line : {"step 400", "tap PlayButton", "step 30", "tap Play", "step 500", "tap 135 240",
                           "step 20", "background", "step 9", "foreground", "press 100 100", "step 5",
                           "move 150 200", "step 5", "release", "step 50", "tree"}) {
            answers += Do(line).dump() + "\n";
        }
        const std::string file = pictures / name;
        Do("shot " + file);
        End();
        return std::pair(answers, Engine::Files::Read(file));
    };
    const auto first = play("first.png");
    const auto second = play("second.png");
    // Two runs stuck in the menu would also be equal, so the answers must show that the level was
    // reached.
    EXPECT_NE(first.first.find("level_0"), std::string::npos);
    EXPECT_EQ(first.first, second.first);
    // Two missing pictures would compare equal as well.
    ASSERT_TRUE(first.second);
    EXPECT_TRUE(first.second == second.second) << "the pictures differ";
}

TEST_F(DriveTest, TheSeedChoosesThePlayersGroups) {
    // Each call starts from an empty folder, so the device id is made anew and can depend on
    // nothing but the seed.
    const auto groupsOf = [&](std::uint32_t seed) {
        const TestSupport::TemporaryFolder data;
        auto options = Options();
        options.launch.data = data.Path();
        options.seed = seed;
        Begin(options);
        End();
        return *Engine::Files::Read(data / "device_id");
    };
    EXPECT_EQ(groupsOf(5), groupsOf(5));
    EXPECT_NE(groupsOf(5), groupsOf(6));
}

TEST_F(DriveTest, LosesALevelThatWasChosenAndResizesTheScreen) {
    Begin();
    // No level is being played yet, so there is nothing to lose.
    EXPECT_TRUE(Do("lose").contains("error"));
    Await(GameState::Menu);
    Settle();
    Do("level 1000");
    Do("tap PlayButton");
    EXPECT_EQ(State(), GameState::Menu) << "there is no such level";
    Do("tap Ok");
    Settle();
    Do("level 0");
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Do("tap 135 240");
    Await(GameState::Gameplay);
    EXPECT_FALSE(Do("lose").contains("error"));
    EXPECT_EQ(State(), GameState::GameOver);

    EXPECT_FALSE(Do("resize 300 480").contains("error"));
    EXPECT_EQ(Session().GetApplication().GetWindow().GetSize(), Engine::Vec2(300, 480));
    // A width of 0 must be refused, although the height alone is fine.
    EXPECT_TRUE(Do("resize 0 480").contains("error"));
}

TEST_F(DriveTest, TapsOnlyWhatAFingerCouldReach) {
    BeginInMenu();
    // Resolved from the root, so the reference can be used for the menu and later for the level.
    auto& world = Root().Resolve<Engine::World>();
    world.CreateObject("Big stone");
    EXPECT_EQ(Do("tap Big stone")["error"], "Big stone cannot be tapped.");
    EXPECT_NE(Do("tap Big stone")["coveredBy"], "") << "the menu lies over it";

    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    EXPECT_TRUE(Do("tap PlayButton").contains("error"));
    auto& rock = world.CreateObject("Big rock");
    // With the menu gone nothing covers the rock, but without a collider it still takes no tap.
    // Adding one is all that changes the answer.
    EXPECT_EQ(Do("tap Big rock")["error"], "Big rock has nothing there that takes a tap.");
    rock.Add<Engine::CircleCollider>();
    EXPECT_EQ(Do("tap Big rock")["tapped"], "Big rock");
    // An unknown command and a count that is no number must both come back as errors, not as
    // exceptions.
    EXPECT_TRUE(Do("fly 1").contains("error"));
    EXPECT_TRUE(Do("step soon").contains("error"));
}

TEST_F(DriveTest, AFingerThatWasDownInTheBackgroundIsToldToBeGone) {
    Begin();
    Session().Press({100, 100});
    Session().Step(1);
    Session().SetInBackground(true);
    Session().Step(10);
    Session().SetInBackground(false);
    // No step is made after the return, so the cancelled touch must be there at once.
    const auto& touches = Session().GetApplication().Services().Resolve<Engine::PlatformEvents>().touches;
    ASSERT_EQ(touches.size(), 1u);
    EXPECT_EQ(touches[0].phase, Engine::TouchPhase::Canceled);
}

// A child with the phone: whatever is hit, nothing may throw or crash, and there is always a way back to the
// menu.
TEST_F(DriveTest, StandsTouchesAnywhere) {
    Begin();
    std::vector<std::string> errors;
    const auto before = Engine::Log::SetSink([&](Engine::Log::Channel channel, std::string_view line) {
        if (channel == Engine::Log::Channel::Error) errors.emplace_back(line);
    });
    const auto answer = Do("monkey 3 0 4 8 0");
    // The old sink is put back before any check can leave the test, because the new one writes
    // into a local vector.
    Engine::Log::SetSink(before);
    EXPECT_TRUE(errors.empty()) << errors.front();
    ASSERT_TRUE(answer.contains("visits")) << answer;
    for (auto& visit : answer["visits"]) {
        // The bound is relative to the first visit: if that had 300 objects, a later one may have
        // up to 359.
        EXPECT_TRUE(visit["played"]);
        // Pools may have grown, and what the menu offers with them. A level that stays has hundreds.
        EXPECT_LT(visit["objects"], answer["visits"][0]["objects"].get<int>() + 60)
            << "a level left something behind";
    }
}

}  // namespace
