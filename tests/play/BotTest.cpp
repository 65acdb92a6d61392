/*
 * Lets the bot play the real game through taps, and checks that it gets past what stands in its
 * way: windows, pauses, objects that cannot be hit, busy workers and defeats. A developer command
 * switches it on, and a touch by the player switches it off. The last test plays level after level
 * on several screens and frame rates. Times given to StepUntil are limits, not waits, so a bot
 * that is stuck fails the test instead of hanging it.
 */
#include "engine/physics/Collider.h"
#include "engine/platform/PlatformEvents.h"
#include "engine/time/Clock.h"
#include "game/devtools/BotFinger.h"
#include "game/devtools/BotSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/level/ILevelTime.h"
#include "game/level/IWorkerManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/daily/DailyRewardsManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shared/DevModeSignals.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"
#include "tests/play/GameFixture.h"
#include "tests/support/LogLines.h"

namespace {

class BotTest : public GameFixture {
protected:
    void StartBot() {
        using Game::DevModeCommandSignal;
        Root().Signals().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Autoplay});
    }
    bool IsPlaying() { return Get<Game::Bot::BotSystem>().IsEnabled(); }
};

TEST_F(BotTest, PlaysFromTheMenuUntilSomebodyTouchesTheScreen) {
    Begin();
    Await(GameState::Menu);
    StartBot();
    Await(GameState::Gameplay);
    EXPECT_TRUE(IsPlaying()) << "its own taps ended it";
    // Taps of the bot's own, just before the real touch, so that some may still be under way when
    // it is switched off.
    for (int i = 0; i < 5; ++i) Get<Game::Bot::BotFinger>().TapAnywhere();
    // Pressed and not released, which is why exactly one touch must be left at the end.
    Session().Press({135, 100});
    Session().Step(1);
    EXPECT_FALSE(IsPlaying());
    Session().Step(2);
    EXPECT_EQ(Get<const Engine::PlatformEvents>().touches.size(), 1) << "only the player's finger";
    // Whatever pace the bot played at, the clock must be back to normal.
    EXPECT_EQ(Get<Engine::Clock>().TimeScale(), 1);
}

TEST_F(BotTest, GoesOnWithALevelThatWasPaused) {
    BeginInMenu();
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Session().Tap(Engine::Vec2(135, 470));
    Await(GameState::Gameplay);
    Tap("PauseButton");
    // The bot finds two things in its way at once: the pause and an error window on top of it.
    Get<Game::UI::WindowManager>().Show<Game::UI::GenericErrorWindow>(
        {Engine::TextKey(std::string("No coins."))});
    StartBot();
    EXPECT_TRUE(Session().StepUntil([&] { return State() == GameState::Victory; }, 200));
}

TEST_F(BotTest, NamesWhatNoFingerCanReachAndWorksOnTheRest) {
    // Listens before the game begins, so no line is missed.
    const TestSupport::LogLines log;
    Begin();
    Await(GameState::Menu);
    StartBot();
    Await(GameState::PreGameplay);
    // It cannot be hit any more.
    for (auto* collider : Session().Find("Objects/Berries1")->FindAll<Engine::Collider>(true))
        collider->SetEnabled(false);
    EXPECT_TRUE(Session().StepUntil([&] { return State() == GameState::Victory; }, 200));
    // Once, although the berries stay out of reach for the whole level.
    EXPECT_EQ(log.CountOf("Objects/Berries1: the map takes no taps there."), 1);
}

TEST_F(BotTest, CallsSomebodyBackWhenAllAreInMills) {
    BeginInMenu();
    Session().Execute({"level", "22"});
    PressPlay();
    Await(GameState::PreGameplay);
    Settle();
    Session().Tap(Engine::Vec2(135, 10));
    Await(GameState::Gameplay);
    // Resolved through an object on the map, as the workers belong to the level's container.
    auto& workers = Session().Find("Objects")->GetContainer().Resolve<Game::Level::IWorkerManager>();
    for (auto* mill : {"Objects/Mill1", "Objects/Mill2"}) Tap(mill);
    Session().Step(900);
    const auto isSomebodyFree = [&] { return workers.HasFreeWorkers(Game::Level::EWorkerType::Worker, 1); };
    // Without this check StepUntil could succeed at once and say nothing about the bot.
    ASSERT_FALSE(isSomebodyFree());
    StartBot();
    EXPECT_TRUE(Session().StepUntil(isSomebodyFree, 10));
}

TEST_F(BotTest, TakesTheRewardOfTheDay) {
    using Game::Managers::DailyRewardsManager::DailyRewardsManager;
    BeginInMenu();
    Session().Execute({"level", "14"});
    // Saved and started again, because the reward has to be open when the game comes up with this
    // progress.
    Get<Game::Managers::SaveManager::ISaveManager>().Save(true);
    End();
    Begin();
    Await(GameState::Menu);
    ASSERT_TRUE(Get<DailyRewardsManager>().IsOpen());
    StartBot();
    Await(GameState::Gameplay);
    EXPECT_FALSE(Get<DailyRewardsManager>().IsOpen());
}

// After a defeat it takes its boosters along, and after two it gets more time.
TEST_F(BotTest, PlaysOnAfterDefeats) {
    BeginInMenu();
    Session().Execute({"level", "7"});
    auto& boosters = Get<Game::Managers::BoosterManager::BoosterManager>();
    // Sums all kinds of boosters, so it does not matter which of them the bot takes.
    const auto countBoosters = [&] {
        int count = 0;
        for (auto* booster : boosters.GetBonuses()) count += booster->Settings().CountBooster;
        return count;
    };
    boosters.IncreaseBoosterCount(Game::Managers::BoosterManager::BoosterType::Acceleration, 3);
    // Counted after the gift of three, so there is something to use up.
    const int before = countBoosters();
    StartBot();
    // Time runs out in all three rounds, yet the third has to end in victory.
    for (auto end : {GameState::GameOver, GameState::GameOver, GameState::Victory}) {
        Await(GameState::Gameplay);
        // Looked up in each round, since the level of the round before may be gone.
        Session().Find("Objects")->GetContainer().Resolve<Game::Level::ILevelTime>().SetTimeToZero();
        ASSERT_TRUE(Session().StepUntil([&] { return State() == end; }, 300));
    }
    EXPECT_LT(countBoosters(), before);
}

struct Screen {
    int width, height;
    // How far the bot plays.
    int levels;
    int framesPerSecond;
};
// GoogleTest finds this by its argument and prints, for instance, "270x480 at 60" instead of raw
// bytes.
void PrintTo(const Screen& screen, std::ostream* out) {
    *out << screen.width << "x" << screen.height << " at " << screen.framesPerSecond;
}

// Of 9:16, 3:4 and 9:21. What a narrow or a wide one may spoil shows in the first levels.
constexpr int allLevels = 1000;
// The full length is played at three frame rates, the other shapes only for 4 levels.
const Screen screens[] = {{270, 480, allLevels, 60},
                          {270, 480, allLevels, 30},
                          {270, 480, allLevels, 15},
                          {360, 480, 4, 60},
                          {210, 490, 4, 60}};

class WholeGameTest : public BotTest, public testing::WithParamInterface<Screen> {};

// With tutorials, energy, ads and whatever else stands between the levels.
TEST_P(WholeGameTest, IsPlayedToItsEndByTaps) {
    const TestSupport::LogLines log;
    auto options = Options(true);
    options.launch.width = GetParam().width;
    options.launch.height = GetParam().height;
    options.framesPerSecond = GetParam().framesPerSecond;
    Begin(options);
    Await(GameState::Menu);
    // All energy is spent first, so the bot cannot start by simply pressing play with a full
    // store.
    auto& energy = Get<Game::Managers::EnergyManager::EnergyManager>();
    while (energy.HasEnergy()) energy.SpendEnergy();
    StartBot();
    auto* save = Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    // The loop ends at this or at the screen's own limit, whichever is less; allLevels has to stay
    // at or above it for the full runs to count as such.
    const int last = Get<Game::Managers::GameManager::GameManager>().GetGameSettings().MaxLevel;
    // With fewer frames a second it hurries less.
    const double longest = 18000.0 / GetParam().framesPerSecond;
    for (int level = 1; level <= std::min(last, GetParam().levels); ++level) {
        ASSERT_TRUE(Session().StepUntil([&] { return save->GetCurrentLevel() >= level; }, longest))
            << "It did not get beyond level " << level - 1 << ", and stands in "
            << Engine::EnumToText(State());
    }
    EXPECT_EQ(log.CountOf("No finger can tap"), 0);
    // A short run stops here. Only a full one can see what happens after the last level: the bot
    // switches itself off and the error window is up.
    if (GetParam().levels < last) return;
    EXPECT_TRUE(Session().StepUntil([&] { return !IsPlaying(); }, 60));
    EXPECT_TRUE(Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>().IsShowing());
}

INSTANTIATE_TEST_SUITE_P(Screens, WholeGameTest, testing::ValuesIn(screens));

}  // namespace
