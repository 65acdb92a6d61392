/*
 * Checks the manager that stands between the game and the player's cloud account: it signs in,
 * keeps saved games and passes achievements and scores on. A cloud made of a folder answers
 * through routines, so its results need some frames, and RunFrames moves the game and the routines
 * together. Achievements go to a fake that notes each call. The events reach the manager as
 * signals on the container's bus.
 */
#include "game/persistence/cloud/GooglePlayManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "game/persistence/cloud/SocialPlatformInstaller.h"
#include "game/persistence/cloud/SocialPlatformSignals.h"
#include "services/cloud/FolderCloud.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers::SocialPlatformManager {
using testing::ElementsAre;

namespace {

// Answers within the call itself, with success for progress and failure for an unlock, so that
// both outcomes show up in the log. A score gets no answer.
class FakeAchievements final : public Services::IAchievements {
public:
    void ReportProgress(const std::string& id, double, const Engine::Lifetime::Token&,
                        OnReported onAnswer) override {
        reports.push_back("progress " + id);
        onAnswer(true);
    }
    void Unlock(const std::string& id, const Engine::Lifetime::Token&, OnReported onAnswer) override {
        reports.push_back("unlock " + id);
        onAnswer(false);
    }
    void ReportScore(std::int64_t score, const std::string& id, const Engine::Lifetime::Token&,
                     OnReported) override {
        reports.push_back("score " + id + " " + std::to_string(score));
    }

    std::vector<std::string> reports;
};

class GooglePlayManagerTest : public testing::Test {
protected:
    GooglePlayManagerTest() {
        // The bindings have to be complete before root.Start, as the manager is created with the
        // services bound here.
        SocialPlatformInstaller().InstallBindings(root.container);
        root.container.BindInstance<Services::ICloudSavedGames>(cloud);
        root.container.BindInstance<Services::IAchievements>(achievements);
        root.container.Bind<GooglePlayManager>();
        root.Start();
    }
    // The cloud is declared after the runner and so is destroyed before it. Stopping the routines
    // first keeps any of them from touching a cloud that is gone.
    ~GooglePlayManagerTest() override { runner.StopAll(); }

    void RunFrames(int count) {
        for (int i = 0; i < count; ++i) {
            // The clock moves first, so the routines see the time of the new frame.
            root.Frame();
            runner.Step();
        }
    }
    auto& Manager() { return root.container.Resolve<GooglePlayManager>(); }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    // The order is needed: the root uses the folder, the runner uses the root's clock, and the
    // cloud uses the runner.
    TestSupport::SavingRoot root{folder.Path()};
    Engine::RoutineRunner runner{root.clock};
    Services::FolderCloud cloud{{.IsAvailable = true}, {{}, folder.Path(), {}}, runner};
    FakeAchievements achievements;
};

TEST_F(GooglePlayManagerTest, KnowsEachSavedGameOnceTheServiceHasAnswered) {
    // The player is not signed in yet, so this must not get in the way of the save made later
    // under the same name.
    Manager().Save("Ann", "too early");
    RunFrames(10);
    ASSERT_TRUE(Manager().IsAuthenticated());
    Manager().Save("Ann", "her progress");
    Manager().Save("Bob", "his progress");
    // Gives the cloud time to store both games before they are asked for.
    RunFrames(10);
    EXPECT_TRUE(Manager().HasKey("Ann"));
    EXPECT_EQ(Manager().Load("Ann"), "her progress");
    EXPECT_EQ(Manager().Load("Bob"), "his progress");
    // A name without a saved game gives an empty string.
    EXPECT_EQ(Manager().Load("Eve"), "");
}

TEST_F(GooglePlayManagerTest, ReportsEventsOfASignedInPlayer) {
    auto& signals = root.container.Signals();
    // Fired before the sign-in and not made up for later: the list below has one unlock, and it
    // comes after the progress.
    signals.Fire(AchievementUnlockedSignal{"first egg"});
    RunFrames(10);
    signals.Fire(AchievementProgressedSignal{"eggs", 0.5f});
    signals.Fire(AchievementUnlockedSignal{"first egg"});
    signals.Fire(ScoreReportedSignal{"stars", 7});
    EXPECT_THAT(achievements.reports, ElementsAre("progress eggs", "unlock first egg", "score stars 7"));
    // The log shows what the service answered, not merely that it was asked.
    EXPECT_EQ(log.CountOf("Reported progress eggs: True"), 1);
    EXPECT_EQ(log.CountOf("Achievement unlocked first egg: False"), 1);
}

}  // namespace
}  // namespace Game::Managers::SocialPlatformManager
