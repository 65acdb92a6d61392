/*
 * Checks how selected and free boosters reach a level, what they cost and which can be drawn at
 * random. BeginLevel walks the game states: BoosterHandler announces its list, a stop signal ends
 * the applying, and the callback moves on to PreGameplay and clears the handler. BoosterManager
 * holds the counts and selections, and BoosterPromoHandler holds the free boosters by level
 * number. Levels are started by index, one less than that number, so index 12 uses what was set
 * for level 13.
 */
#include "game/rules/boosters/BoosterManager.h"

#include <gmock/gmock.h>

#include <set>

#include "game/rules/boosters/BoosterHandler.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "tests/game/rules/RulesTest.h"

using namespace Game::Managers::BoosterManager;
using Game::Managers::PackManager::Signals::LevelGroupChangedSignal;
using Game::Managers::VersionManager::GameLevelGroup;
using testing::ElementsAre;
using testing::UnorderedElementsAre;

namespace {

constexpr auto Acceleration = BoosterType::Acceleration;
constexpr auto StartPack = BoosterType::StartPack;

class BoosterManagerTest : public TestSupport::RulesTest {
protected:
    BoosterManagerTest() {
        auto& signals = Signals();
        signals.Declare<BoosterCountChangedSignal>();
        signals.Declare<BoosterAcquireSignal>();
        signals.Declare<BoosterSpentSignal>();
        signals.Declare<BoosterAppliedSignal>();
        signals.Declare<BoosterPromoAppliedSignal>();
        signals.Declare<BoostersStartAppliedSignal>();
        signals.Declare<BoostersStopAppliedSignal>();
        signals.Declare<PromoBoosterUpdatedSignal>();
        // The last two arguments are the unlock levels of the two boosters, while both share the
        // same starting count.
        auto group = [](int count, int acceleration, int startPack) {
            return std::vector<BoosterBalanceSettings>{{Acceleration, count, acceleration},
                                                       {StartPack, count, startPack}};
        };
        Container().BindValue(BoosterSettings{group(2, 5, 10), group(4, 6, 11), group(6, 7, 12)});
        Container().Bind<BoosterManager>();
        Container().Bind<BoosterHandler>();
        Container().Bind<BoosterPromoHandler>();
        Start();
        // Must be subscribed before a level begins, because BeginLevel reads the list through this
        // pointer without a null check.
        Signals().Subscribe<BoostersStartAppliedSignal>(
            life, [this](auto& signal) { announced = &signal.ListBoosterType; });
    }
    BoosterManager& Boosters() { return Get<BoosterManager>(); }
    BoosterPromoHandler& Promo() { return Get<BoosterPromoHandler>(); }
    int CountOf(BoosterType type) { return Boosters().GetBooster(type).Settings().CountBooster; }

    // As the game's states do it; answers what the level applies.
    std::vector<BoosterType> BeginLevel(int index) {
        level.Index = index;
        Enter(GameState::LevelLoading);
        Get<BoosterHandler>().Start(index, [this] {
            Enter(GameState::PreGameplay);
            Get<BoosterHandler>().Clear();
        });
        Enter(GameState::BoosterApplying);
        // Copied before the stop signal, because that signal runs the callback, which clears the
        // handler.
        const auto applied = *announced;
        Signals().Fire(BoostersStopAppliedSignal{});
        EXPECT_EQ(gameManager.GetCurrentState(), GameState::PreGameplay);
        return applied;
    }

    const std::vector<BoosterType>* announced = nullptr;
};

TEST_F(BoosterManagerTest, SpendsWhatWasSelectedUnlessItIsFree) {
    Boosters().GetBooster(StartPack).Select();
    EXPECT_THAT(BeginLevel(12), ElementsAre(StartPack));
    EXPECT_EQ(CountOf(StartPack), 1);
    EXPECT_THAT(BeginLevel(12), ElementsAre()) << "it is selected no more";

    // Also where an earlier level is played again: the number of the level that is loaded counts.
    root.Active().SetCurrentLevel(20);
    // Acceleration is both free and selected: it is applied once, its count stays at 2 and the
    // selection is still dropped. StartPack is only selected, so it goes from 1 to 0.
    Promo().SetPromoBooster(Acceleration, 13);
    Boosters().GetBooster(Acceleration).Select();
    Boosters().GetBooster(StartPack).Select();
    EXPECT_THAT(BeginLevel(12), UnorderedElementsAre(Acceleration, StartPack));
    EXPECT_EQ(CountOf(Acceleration), 2);
    EXPECT_EQ(CountOf(StartPack), 0);
    EXPECT_TRUE(Promo().IsEmptyPromoBoosters());
    EXPECT_FALSE(Boosters().GetBooster(Acceleration).IsSelected());
}

TEST_F(BoosterManagerTest, AFreeBoosterIsKeptUntilItWasApplied) {
    Promo().SetPromoBooster(Acceleration, 13);
    // The same booster can be free twice for one level. Both entries are kept, and
    // RemovePromoBooster takes away one at a time.
    Promo().SetPromoBooster(Acceleration, 13);
    Promo().SetPromoBooster(StartPack, 12);
    EXPECT_FALSE(Promo().CheckPromoBooster(StartPack, 13));

    // The game is closed while the level is loading.
    Enter(GameState::LevelLoading);
    // A second handler on the same saves stands for the next run of the game. It is not started by
    // the container, so Load is called by hand.
    BoosterPromoHandler afterRestart(Signals(), root.Saves());
    afterRestart.Load();
    EXPECT_THAT(afterRestart.GetPromoBoosters(13), ElementsAre(Acceleration, Acceleration));
    afterRestart.RemovePromoBooster(Acceleration, 13);
    EXPECT_THAT(afterRestart.GetPromoBoosters(13), ElementsAre(Acceleration));
    Enter(GameState::Menu);

    // Index 11 is level 12. The free StartPack is applied without being selected and then used up,
    // while what is set for level 13 remains.
    EXPECT_THAT(BeginLevel(11), ElementsAre(StartPack));
    EXPECT_FALSE(Promo().CheckPromoBooster(12));
    EXPECT_TRUE(Promo().CheckPromoBooster(13));
}

TEST_F(BoosterManagerTest, LeavingWhileBoostersAreAppliedEndsTheMatter) {
    auto& handler = Get<BoosterHandler>();
    int ended = 0;
    handler.Start(3, [&] { ++ended; });
    // Clear drops the first callback, so the one stop signal reaches only the second. Without
    // that, ended would be 2.
    handler.Clear();
    handler.Start(3, [&] { ++ended; });
    Signals().Fire(BoostersStopAppliedSignal{});
    EXPECT_EQ(ended, 1);
}

TEST_F(BoosterManagerTest, AnotherGroupChangesTheLevelsAlone) {
    Boosters().IncreaseBoosterCount(Acceleration, 3);
    // The settings have no entry for this type, and adding to it must not throw.
    Boosters().IncreaseBoosterCount(BoosterType::UpgradeBuildings, 3);
    Boosters().DecreaseBoosterCount(StartPack, 3);
    root.Active().SetLevelGroup(GameLevelGroup::C);
    Signals().Fire(LevelGroupChangedSignal{});
    // The counts stay at 2 + 3 = 5 and 2 - 3 = -1 instead of becoming the 6 of group C. Only the
    // unlock level follows the group, from 5 to 7.
    EXPECT_EQ(CountOf(Acceleration), 5);
    EXPECT_EQ(CountOf(StartPack), -1);
    EXPECT_EQ(Boosters().GetBooster(Acceleration).BalanceSettings().UnlockLevel, 7);
}

TEST_F(BoosterManagerTest, DrawsOneThatCanBeUsed) {
    std::set<BoosterType> early;
    std::set<BoosterType> late;
    // The sets drop duplicates, so 50 draws show which boosters can come up at all. Were both
    // equally likely, the chance of missing one at level 11 would be about 1 in 2^49.
    for (int i = 0; i < 50; ++i) {
        early.insert(Boosters().GetRandomBooster(8));
        late.insert(Boosters().GetRandomBooster(11));
    }
    EXPECT_THAT(early, ElementsAre(Acceleration));
    EXPECT_THAT(late, ElementsAre(Acceleration, StartPack));
    // The level must lie above the unlock level: Acceleration unlocks at 5, so at level 5 there is
    // nothing to draw, which is an error and not a default value.
    EXPECT_THROW(Boosters().GetRandomBooster(5), std::logic_error);
}

}  // namespace
