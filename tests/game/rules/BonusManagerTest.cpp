/*
 * Drives BonusManager through signals and checks when a charge is spent, given back or replaced.
 * The fixture binds three balance groups, starts the container and records spent and cancelled
 * bonuses. Tests then compare the count the manager holds with the one in the active profile. A
 * charge goes only when a started hammer is stopped, so the order of start, cancel and stop
 * signals decides each result.
 */
#include "game/rules/bonuses/BonusManager.h"

#include <gmock/gmock.h>

#include "tests/game/rules/RulesTest.h"

using namespace Game::Managers::BonusManager;
using Game::Managers::PackManager::Signals::LevelGroupChangedSignal;
using Game::Managers::VersionManager::GameLevelGroup;

namespace {

class BonusManagerTest : public TestSupport::RulesTest {
protected:
    BonusManagerTest() {
        auto& signals = Signals();
        signals.Declare<BonusCountChangedSignal>();
        signals.Declare<BonusAcquireSignal>();
        signals.Declare<BonusSpentSignal>();
        signals.Declare<StartBonusSignal>();
        signals.Declare<StopBonusSignal>();
        signals.Declare<CancelBonusSignal>();
        auto group = [](int hammers, int undos, float multiplier) {
            return std::vector<BonusBalanceSettings>{
                {BonusType::MultifunctionalHammer, hammers, 2, multiplier},
                {BonusType::CancelTask, undos, 0, 1}};
        };
        // One entry per level group, in order: the group B test gets the second entry, with 5
        // hammers, 2 undos and a multiplier of 2.
        Container().BindValue(BonusSettings{group(3, 1, 1), group(5, 2, 2), group(7, 3, 3)});
        Container().Bind<BonusManager>();
        Start();
        Count<BonusSpentSignal>(spent);
        Signals().Subscribe<CancelBonusSignal>(
            life, [this](auto& signal) { cancelled.push_back(signal.BonusType); });
    }
    BonusManager& Bonuses() { return Get<BonusManager>(); }
    int CountOf(BonusType type) { return Bonuses().GetBonus(type).Settings().CountBonus; }
    // Reads the profile and not the manager, so a change that was never written to the save shows
    // up. The result is -1 when there is no hammer record.
    int SavedHammers() {
        for (auto& record : *root.Active().GetBonusesSettings()) {
            if (record->Type == BonusType::MultifunctionalHammer) return record->CountBonus;
        }
        return -1;
    }

    static constexpr auto hammer = BonusType::MultifunctionalHammer;
    int spent = 0;
    std::vector<BonusType> cancelled;
};

TEST_F(BonusManagerTest, OnlyAHammerThatWasUsedCostsACharge) {
    EXPECT_EQ(SavedHammers(), 3) << "what a new player has is saved at once";
    auto& bonus = Bonuses().GetBonus(hammer);
    Signals().Fire(StopBonusSignal{hammer});
    Signals().Fire(StartBonusSignal{hammer});
    EXPECT_GT(bonus.GetLastTime(), 0);
    // Cancelling ends the use, so the stop that follows finds nothing started and the count stays
    // at 3.
    Signals().Fire(CancelBonusSignal{hammer});
    Signals().Fire(StopBonusSignal{hammer});
    EXPECT_EQ(CountOf(hammer), 3);

    Signals().Fire(StartBonusSignal{hammer});
    // Stopping another bonus neither spends nor ends the hammer. The first hammer stop takes 3 to
    // 2, and the second one changes nothing.
    Signals().Fire(StopBonusSignal{BonusType::CancelTask});
    Signals().Fire(StopBonusSignal{hammer});
    Signals().Fire(StopBonusSignal{hammer});
    EXPECT_EQ(CountOf(hammer), 2);
    EXPECT_EQ(SavedHammers(), 2);
    EXPECT_EQ(spent, 1);

    Signals().Fire(StartBonusSignal{BonusType::CancelTask});
    Signals().Fire(StopBonusSignal{BonusType::CancelTask});
    EXPECT_EQ(CountOf(BonusType::CancelTask), 1) << "undoing is free";
    EXPECT_EQ(spent, 1);
}

TEST_F(BonusManagerTest, TheEndOfALevelPutsAllBack) {
    Signals().Fire(StartBonusSignal{hammer});
    Enter(GameState::Gameplay);
    EXPECT_TRUE(cancelled.empty());
    Enter(GameState::Victory);
    // The cancel signal goes out for types that were never started, and even for Acceleration,
    // which has no settings here.
    EXPECT_THAT(cancelled, testing::ElementsAre(BonusType::Acceleration, BonusType::QuickResourceRecovery,
                                                hammer, BonusType::CancelTask));
    EXPECT_EQ(Bonuses().GetBonus(hammer).GetLastTime(), 0);
    EXPECT_EQ(CountOf(hammer), 3);
}

TEST_F(BonusManagerTest, HammersMoveAlongToAnotherGroup) {
    Bonuses().IncreaseBonusCount(hammer, 10);
    root.Active().SetLevelGroup(GameLevelGroup::B);
    Signals().Fire(LevelGroupChangedSignal{});
    // The 3 + 10 hammers are kept instead of the 5 of group B, while the undo count takes the new
    // group's 2.
    EXPECT_EQ(CountOf(hammer), 13);
    EXPECT_EQ(CountOf(BonusType::CancelTask), 2);
    EXPECT_EQ(Bonuses().GetBonus(hammer).BalanceSettings().Multiplier, 2);

    // A save that lost the record.
    root.Active().SetBonusesSettings(std::make_shared<std::vector<std::shared_ptr<BonusPlayerSettings>>>());
    // With no record to read, the hammer count falls back to the starting 5 of the current group
    // B, not the 3 of the first group.
    Signals().Fire(Game::Managers::SaveManager::ProfileReplacedSignal{});
    EXPECT_EQ(CountOf(hammer), 5);
    EXPECT_THROW(Bonuses().GetBonus(BonusType::Acceleration), std::out_of_range);
}

}  // namespace
