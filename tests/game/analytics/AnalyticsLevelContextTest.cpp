/*
 * Checks how the progress of a level is computed and what is reported when the player quits. The
 * fixture runs real map objects from its base class, with a stub for the level time and a recorder
 * for the reports. The test taps objects, lets time run and compares the progress figures, and
 * quits twice on the way to see which report goes out.
 */
#include "game/analytics/AnalyticsLevelContext.h"

#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/level/BonusSignals.h"
#include "game/level/ILevelTime.h"
#include "game/level/LevelTimeSignals.h"
#include "game/records/ELevelType.h"
#include "game/rules/boosters/BoosterSignals.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::Systems::AnalyticsSystem {
namespace {

class Reports final : public IGameAnalyticsGroup {
public:
    void Report(const AnyReport& report) override {
        // AnyReport is a variant; reports of other kinds are dropped here.
        if (auto* quit = std::get_if<LevelQuit>(&report)) progress.push_back(quit->Progress);
        if (auto* quit = std::get_if<PreviousLevelQuit>(&report)) levels.push_back(quit->Level);
    }
    std::vector<int> progress;
    std::vector<int> levels;
};

// No level is won here.
class NoTime final : public Level::ILevelTime {
public:
    float GetFullTime() const override { return 0; }
    int GetRestTime() const override { return 0; }
    int GetRestTimeToStar() const override { return 0; }
    float GetResourcePriceInTime(Entities::EResourceType) const override { return 0; }
    float GetProgress() const override { return 0; }
    float GetGoldRelativePosition() const override { return 0; }
    float GetPredictionRestoreTime(Entities::EResourceType) const override { return 0; }
    bool IsStar() const override { return false; }
    void IncreaseTime(float) override {}
    void IncreaseTime(Entities::EResourceType) override {}
    void SetTimeToZero() override {}
};

// Real map objects, workers and tasks.
class AnalyticsLevelContextTest : public MapObjects::MapObjectTest {
protected:
    AnalyticsLevelContextTest() : MapObjectTest("20 Food") {
        using namespace Managers;
        signals.Declare<BoosterManager::BoosterAppliedSignal>();
        signals.Declare<BoosterManager::BoosterPromoAppliedSignal>();
        signals.Declare<Level::IncreaseLevelTimeSignal>();
        level = std::make_unique<AnalyticsLevelContext>(signals, saves.Saves(), *player, time, reports);
    }
    MapObjects::StateController& MakeRocks(char place, const std::string& cost) {
        return MakeObject(place, "ForwardStateController", {State("BaseState", {{"Cost", Stacks(cost)}})});
    }

    // The members are built before the constructor body runs, so player, time and reports exist
    // when level is made; level comes last and is destroyed before them.
    std::unique_ptr<AnalyticsGlobalContext> player = engine.Create<AnalyticsGlobalContext>();
    NoTime time;
    Reports reports;
    std::unique_ptr<AnalyticsLevelContext> level;
};

TEST_F(AnalyticsLevelContextTest, SaysHowMuchOfTheLevelIsDone) {
    MakeHut(2);
    // The two costs add up to the 20 Food given to the fixture, so both objects can be paid for.
    auto& first = MakeRocks('C', "15 Food");
    auto& second = MakeRocks('E', "5 Food");
    EXPECT_EQ(level->GetCurrentSpentProgress(), 0);

    // Taken back before anybody was there.
    Tap(first);
    // The 15 Food count as soon as the task is taken, and cancelling it brings the figure back to
    // 0.
    EXPECT_EQ(level->GetResourceProgress(), 15);
    Tasks().TryCancelTask(first);
    EXPECT_EQ(level->GetResourceProgress(), 0);
    Run(3);

    Tap(first);
    Run(8);
    EXPECT_EQ(level->GetBlockedProgress(), 1);
    // Truncation would give 67 here.
    EXPECT_EQ(level->GetCurrentSpentProgress(), 68) << "67.5 goes to the even number";

    level->ReportQuit(ELevelQuitReason::QuitToMenu);
    // With the level type set to Previous, a quit is reported as PreviousLevelQuit with the level
    // number, so progress keeps its single 68 and levels gets the 7.
    saves.Active().SetTypeLevel(Managers::LevelSettingsManager::ELevelType::Previous);
    saves.Active().SetCurrentLevel(7);
    level->ReportQuit(ELevelQuitReason::CloseApp);
    EXPECT_THAT(reports.progress, testing::ElementsAre(68));
    EXPECT_THAT(reports.levels, testing::ElementsAre(7));

    Tap(second);
    Run(8);
    EXPECT_EQ(level->GetCurrentSpentProgress(), 99) << "who leaves has not done everything";
}

}  // namespace
}  // namespace Game::Systems::AnalyticsSystem
