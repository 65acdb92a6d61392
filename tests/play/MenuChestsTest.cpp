/*
 * Plays the menu with its star chest and its level chest, and with the windows that open there
 * unasked. A test changes progress in one session, ends it, enters the menu again and reads
 * labels, buttons and active children. The save therefore has to outlast End, and a change is
 * looked at in the session after it.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/Sale.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/windows/ITutorialObject.h"
#include "tests/play/GameFixture.h"

namespace {

class MenuChestsTest : public GameFixture {
protected:
    void GoToMenu() {
        Begin();
        Await(GameState::Menu);
        // A failed ASSERT_TRUE returns from the function it stands in, so this helper has to stay
        // void, and the calling test goes on after it.
        ASSERT_TRUE(Session().StepUntil([this] { return Session().Find("PlayButton"); }, 60));
        Session().Step(2);
    }
    Game::Managers::SaveManager::ISaveStorage& Save() {
        return *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    }
    std::string Text(const std::string& chest) {
        return Session().Find(chest)->FindChild("Plate/Count")->Find<Engine::Label>()->GetText();
    }
    bool IsReady(const std::string& chest) {
        return Session().Find(chest)->FindChild("OpenChest")->IsActive();
    }
    bool CanPlay() { return Session().Find("PlayButton")->Find<Engine::Button>()->IsInteractable(); }
};

TEST_F(MenuChestsTest, ANewStarFliesIntoItsChestOnce) {
    GoToMenu();
    // Ten stars are owned, but the next menu first counts 9/10, because the collect event keeps
    // one back for the flight. When it lands, the tenth opens the chest.
    Get<Game::Managers::StarManager::StarManager>().Increase(10);
    Save().SetFirstStarEvent();
    Save().SetCollectStarEvent(true);
    End();

    GoToMenu();
    EXPECT_EQ(Text("StarChest"), "9/10");
    EXPECT_FALSE(IsReady("StarChest"));
    EXPECT_FALSE(CanPlay()) << "the star is on its way";
    // The landing has to fall between 125 frames and the 140 reached below. Whoever changes the
    // length of the flight has to move both numbers.
    Session().Step(125);
    EXPECT_FALSE(IsReady("StarChest"));
    Session().Step(15);
    EXPECT_EQ(Text("StarChest"), "Open!");
    EXPECT_TRUE(IsReady("StarChest"));
    EXPECT_TRUE(CanPlay());
    End();

    GoToMenu();
    EXPECT_TRUE(IsReady("StarChest")) << "the star has landed before";
    EXPECT_TRUE(CanPlay());
}

TEST_F(MenuChestsTest, TheLevelChestNamesItsLevelUntilItIsThere) {
    GoToMenu();
    EXPECT_FALSE(Session().Find("LevelChest")) << "nothing was won yet";
    // The chest of level 5 can be taken after four completed levels, so it is reaching the level
    // that counts and not winning it. LevelCompleted counts from zero, hence the completed - 1.
    const std::pair<int, std::string> steps[] = {{1, "Level 5"}, {3, "Level 5"}, {4, "Take!"}};
    for (auto& [completed, text] : steps) {
        Get<Game::Managers::LevelCompletedManager::LevelCompletedManager>().LevelCompleted(completed - 1,
                                                                                           true, true);
        End();
        GoToMenu();
        EXPECT_EQ(Text("LevelChest"), text) << "after level " << completed;
    }
    const int last = Get<Game::Managers::GameManager::GameManager>().GetGameSettings().MaxLevel;
    Get<Game::Managers::LevelCompletedManager::LevelCompletedManager>().LevelCompleted(last - 1, true, true);
    // Rounds down to a full ten: a MaxLevel of 47 would give 40 here, and 30 for the chest before
    // it, which is marked as opened below.
    const int lastChest = last - last % 10;
    for (const int level : {5, lastChest - 10}) Save().SetLevelOpenChest(level);
    End();
    GoToMenu();
    EXPECT_EQ(Text("LevelChest"), "Take!") << "all is won, and the last one not taken yet";
    Save().SetLevelOpenChest(lastChest);
    End();
    GoToMenu();
    EXPECT_FALSE(Session().Find("LevelChest")) << "there is no level for another one";
}

TEST_F(MenuChestsTest, ALessonBorrowsAChest) {
    GoToMenu();
    Get<Game::Managers::LevelCompletedManager::LevelCompletedManager>().LevelCompleted(0, true, true);
    End();
    GoToMenu();
    // The page has slid into place.
    Session().Step(30);
    auto& chest = *Session().Find("LevelChest");
    auto& lent = *chest.Find<Game::UI::ITutorialObject>();
    const auto* home = chest.Parent();
    const auto bounds = lent.GetRectTransform().GetWorldBounds();
    auto& layer = *Session().Find("MenuSceneContext/Canvas/Windows");
    // Three moves show that home is the parent before the first one. If each move remembered the
    // parent it left, ResetObject would put the chest under Safe.
    lent.SetParent(layer);
    lent.SetParent(*Session().Find("MenuSceneContext/Canvas/Safe"));
    lent.SetParent(layer);
    EXPECT_EQ(chest.Parent(), &layer);
    lent.ResetObject();
    Session().Step(1);
    EXPECT_EQ(chest.Parent(), home);
    EXPECT_EQ(lent.GetRectTransform().GetWorldBounds().Center(), bounds.Center());
}

// Also in the menu unasked: the gift of a new booster.
TEST_F(MenuChestsTest, ASaleWaitsUntilNothingElseIsOpen) {
    GoToMenu();
    const int giftLevel = 5;
    Save().SetCurrentLevel(giftLevel);
    auto sales = Save().GetSales();
    auto sale = std::make_shared<Game::Managers::SaleManager::Sale>();
    sale->Id = "sale_1";
    sale->StartDate = Get<Game::Managers::NetworkTimeManager::NetworkTimeManager>().GetUTCDateTime();
    // It starts now and lasts two days, so it is running when the next session begins, and only
    // the order of the windows can hold it back.
    sale->TimeDuration = std::chrono::hours(48);
    sale->IsInitialized = true;
    sales->push_back(sale);
    Save().SetSales(sales);
    Get<Game::Managers::SaveManager::ISaveManager>().Save(true);
    End();

    GoToMenu();
    // Gift and sale are both due here. Only the gift may be open once the menu has settled, and
    // taking it lets the sale follow within 60 frames.
    Settle();
    EXPECT_TRUE(Session().Find("UnlockBoosterWindow"));
    EXPECT_FALSE(Session().Find("SaleWindow"));
    TapIn("UnlockBoosterWindow", "Panel/Get");
    Session().Step(60);
    EXPECT_TRUE(Session().Find("SaleWindow"));
}

}  // namespace
