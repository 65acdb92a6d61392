/*
 * Plays the first level in a running game and checks its rules: goals, star time, leftovers,
 * saving, boosters, bonuses and touches. The fixture's helpers bring the game from the menu
 * through PreGameplay to Gameplay. From there the tests reach the level's own container for its
 * time, stock and workers, and step frames until an effect shows. Clock and goals are moved
 * directly, so no test has to play a level out. Helpers that use the level's container work only
 * while the game scene is loaded, and saves are looked up anew because several tests close the
 * game and open it again.
 */
#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/physics/Collider.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/render/Camera.h"
#include "engine/scene/Context.h"
#include "engine/ui/Label.h"
#include "game/core/flow/CameraManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/level/Bonuses.h"
#include "game/level/ILevelTime.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerManager.h"
#include "game/level/Input.h"
#include "game/level/LevelTimeSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/bonuses/BonusAviabilityHandler.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/goals/GoalManager.h"
#include "game/rules/input/SwipeInputManager.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "tests/play/GameFixture.h"

using namespace Game::Level;
using Engine::Vec2;
using Game::Managers::BoosterManager::BoosterManager;
using Game::Managers::BoosterManager::BoosterType;
using Game::Managers::GoalManager::GoalManager;
using Game::Managers::LevelCompletedManager::LevelCompletedManager;
using testing::ElementsAre;

namespace {

// The first level, with its real rules.
class LevelRulesTest : public GameFixture {
protected:
    void GoToMenu() { BeginInMenu(); }
    // Stops in PreGameplay, before the tap that starts the clan's work, so a test can look at what
    // entering the level alone has changed. The booster test relies on that.
    void GoToLevel() {
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
    }
    void Play() {
        GoToMenu();
        GoToLevel();
        Session().Tap(Vec2(135, 300));
        Await(GameState::Gameplay);
    }

    // Signals and services of the level live in this container and not in the one that Get uses.
    // It goes away with the game scene, so references taken from it must not be kept past End or a
    // return to the menu.
    Engine::Container& Level() {
        return Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    }
    template <class T>
    T& InLevel() {
        return Level().Resolve<T>();
    }
    ILevelTime& Time() { return InLevel<ILevelTime>(); }
    const auto& Settings() {
        return Get<Game::Managers::LevelSettingsManager::LevelSettingsManager>().GetLevelSettings();
    }
    // One second after the gold time.
    void MissTheStar() {
        // Adds the difference between the wanted and the present rest, which is normally negative.
        // With a full time of 120, a gold time of 60 and 118 seconds left this adds -59, so 59 are
        // left and 61 have passed.
        Time().IncreaseTime(
            static_cast<float>(Settings().FullTime - Settings().GoldTime - 1 - Time().GetRestTime()));
        // The signals about the star come from the level's own update, so a few frames have to
        // pass before a test looks for them.
        Session().Step(3);
    }
    // Strikes each target with the hammer until its goal counts it as complete, which needs
    // neither workers nor resources. Each target's object must have an IHammerBonusProvider, and a
    // strike that brings no progress would keep the loop running for ever.
    void MeetGoals() {
        for (auto* goal : InLevel<GoalManager>().GetCurrentGoals()) {
            for (auto* target : goal->GetGoalTargets()) {
                while (!goal->IsCompleteTarget(*target)) {
                    target->GetObject().Find<IHammerBonusProvider>()->ApplyHammerBonus(1);
                }
            }
        }
        // No frame is stepped in between: the last strike itself has to bring the victory.
        EXPECT_EQ(State(), GameState::Victory);
    }
    // Waypoints, by name.
    Vec2 PlaceOf(const std::string& point) { return Vec2(Session().Find(point)->GetTransform().Position()); }
    void TapAt(const std::string& point) {
        // The camera and the session count y from opposite edges of a screen 480 pixels high, so a
        // point at 100 for the camera is tapped at 380.
        auto pixel = Get<Game::Managers::CameraManager::MainCamera>().GetView().ToScreen(PlaceOf(point));
        Session().Tap(Vec2(pixel.x, 480 - pixel.y));
    }
    bool IsSomebodyAt(const std::string& point) {
        // The waypoint is looked up once and copied into the lambda. Workers rarely stop exactly
        // on a point, so a distance below 0.2 counts as being there.
        return std::ranges::any_of(
            InLevel<IWorkerManager>().GetAllWorkers(), [place = PlaceOf(point)](auto* worker) {
                return glm::distance(Vec2(worker->GetObject().GetTransform().Position()), place) < 0.2f;
            });
    }
    // How long a worker takes from the hut.
    int FramesToCrossing() {
        // Lets the clan come to rest first, so that both runs of the booster test measure the same
        // walk.
        Session().Step(60);
        TapAt("Crossing");
        for (int frames = 0; frames < 1200; ++frames) {
            if (IsSomebodyAt("Crossing")) return frames;
            Session().Step(1);
        }
        ADD_FAILURE() << "nobody came";
        // One instead of zero, because the caller divides by this number. The failure has been
        // recorded by then.
        return 1;
    }
    void AwaitSavedLevel(int level) {
        EXPECT_TRUE(Session().StepUntil([&] { return Save().GetCurrentLevel() == level; }, 20));
    }
    // Asks for the storage on each call. A reference kept over End would belong to a game that is
    // gone.
    Game::Managers::SaveManager::ISaveStorage& Save() {
        return *Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage();
    }
};

TEST_F(LevelRulesTest, AWonLevelIsCreditedOnceAndLeadsOn) {
    Play();
    // Two gems on top of those the level gives, so the sum below shows that pushed and found gems
    // are paid alike.
    InLevel<IResourceManager>().Push({{2, Game::Entities::EResourceType::HardGem}});
    const int coins = Get<Game::Managers::CoinManager::CoinManager>().GetCount();
    MeetGoals();
    // Read after the goals are met, as meeting them can add gems, and before the level is left, as
    // the stock goes with it.
    const int gems = InLevel<IResourceManager>().GetResourceCount(Game::Entities::EResourceType::HardGem);
    EXPECT_GT(gems, 2) << "the level has gems of its own";
    AwaitSavedLevel(1);
    LeaveWonLevel();
    EXPECT_EQ(Save().GetCoinCount(0), coins + gems);
    EXPECT_EQ(Save().GetStarCount(), 1);
    EXPECT_TRUE(Get<LevelCompletedManager>().IsLevelGetStar(0));

    End();
    GoToMenu();
    EXPECT_EQ(Save().GetCurrentLevel(), 1) << "also after the game was closed";
}

TEST_F(LevelRulesTest, AWinIsKeptThoughTheGameIsClosedBeforeItsEnd) {
    Play();
    MissTheStar();
    MeetGoals();
    AwaitSavedLevel(1);
    // The save already names the next level while the victory is still being shown. That is the
    // moment at which the game is closed here.
    EXPECT_EQ(State(), GameState::Victory);
    End();
    GoToMenu();
    EXPECT_EQ(Save().GetCurrentLevel(), 1);
    EXPECT_EQ(Save().GetStarCount(), 0) << "it took too long for the star";
}

TEST_F(LevelRulesTest, AWinCountsFromTheLastGoalOn) {
    Play();
    auto& coins = Get<Game::Managers::CoinManager::CoinManager>();
    const int before = coins.GetCount();
    MissTheStar();
    MeetGoals();
    const int gems = InLevel<IResourceManager>().GetResourceCount(Game::Entities::EResourceType::HardGem);
    // Going to the background has to write the win, although the level's end has not been played
    // yet. The copy below must be taken before the game comes back, or it would contain what
    // happens later.
    Session().SetInBackground(true);
    // What is on the device if the system ends the game now.
    TestSupport::TemporaryFolder killed;
    std::filesystem::copy(Options().launch.data, killed.Path(), std::filesystem::copy_options::recursive);

    Session().SetInBackground(false);
    EXPECT_EQ(Save().GetStarCount(), 0);
    // As leftovers do.
    Time().IncreaseTime(30);
    Settle();
    EXPECT_EQ(Save().GetStarCount(), 1);
    EXPECT_EQ(coins.GetCount(), before + gems) << "paid once";

    auto options = Options();
    options.launch.data = killed.Path();
    // Starts from the copied folder. There the win and its gems count, but the star does not,
    // since it was won back only after the copy was made.
    BeginInMenu(options);
    EXPECT_EQ(Save().GetCurrentLevel(), 1);
    EXPECT_EQ(Save().GetCoinCount(0), before + gems);
    EXPECT_EQ(Save().GetStarCount(), 0);
}

TEST_F(LevelRulesTest, AWinCountsThoughTheWindowIsClosedAtOnce) {
    Play();
    MeetGoals();
    // Not a single frame runs between the last goal and the end, so the win has to be written on
    // closing. The star counts as well, because the gold time has not been missed.
    End();
    GoToMenu();
    EXPECT_EQ(Save().GetCurrentLevel(), 1);
    EXPECT_EQ(Save().GetStarCount(), 1);
}

TEST_F(LevelRulesTest, TheStarIsLostAndWonBack) {
    Play();
    Engine::Lifetime life;
    std::vector<std::string> told;
    auto& signals = Level().Signals();
    using namespace Game::Managers::TimeManager;
    signals.Subscribe<GoldTimeoutSignal>(life, [&](const auto&) { told.push_back("lost"); });
    signals.Subscribe<GoldTimeRestoreSignal>(life, [&](const auto&) { told.push_back("won back"); });
    signals.Subscribe<ThirtySecondTimeoutSignal>(life, [&](const auto&) { told.push_back("hurry"); });
    MissTheStar();
    EXPECT_FALSE(Time().IsStar());
    // Adds time the way leftovers do, one food at a time, until at least the given seconds are
    // reached. If a food were worth 1.5 seconds, two seconds would take two of them and bring
    // three. A worth of zero would never end the loop.
    const auto bringBack = [&](int seconds) {
        using Game::Entities::EResourceType;
        const float worth = Time().GetResourcePriceInTime(EResourceType::Food);
        for (float gained = 0; gained < static_cast<float>(seconds); gained += worth)
            Time().IncreaseTime(EResourceType::Food);
    };
    // The star was missed by one second, so two seconds bring the clock back before the gold time.
    bringBack(2);
    EXPECT_TRUE(Time().IsStar());
    // Sets the rest to exactly 20 seconds. That passes the thirty second mark and the gold time in
    // one go, and the list below fixes the order in which the two are told.
    Time().IncreaseTime(20 - static_cast<float>(Time().GetRestTime()));
    Session().Step(3);
    EXPECT_THAT(told, ElementsAre("lost", "won back", "hurry", "lost"));

    const int full = Settings().FullTime;
    // More than fits, as the clock still has time left. Time from resources stops at the full
    // time, while the overload that takes plain seconds goes beyond it.
    bringBack(full);
    EXPECT_EQ(Time().GetRestTime(), full) << "leftovers fill the bar and no more";
    Time().IncreaseTime(30);
    EXPECT_EQ(Time().GetRestTime(), full + 30) << "bought time is the player's";
    // With more than the full time left the progress stays at zero and does not turn negative.
    EXPECT_EQ(Time().GetProgress(), 0);
}

TEST_F(LevelRulesTest, WhatIsLeftMayStillWinTheStar) {
    Play();
    // The first levels end without that.
    Get<Game::Managers::LevelSettingsManager::PlayedLevel>().Index = 5;
    // The star is missed by a single second, and the worth of three wood has to cover it once the
    // goals are met.
    InLevel<IResourceManager>().Push({{3, Game::Entities::EResourceType::Wood}});
    MissTheStar();
    ASSERT_FALSE(Time().IsStar());
    MeetGoals();
    AwaitSavedLevel(6);
    EXPECT_EQ(Save().GetStarCount(), 1);
    EXPECT_TRUE(Get<LevelCompletedManager>().IsLevelGetStar(5));
}

TEST_F(LevelRulesTest, WhatALastOrderHasCostIsLeftToo) {
    Play();
    Get<Game::Managers::LevelSettingsManager::PlayedLevel>().Index = 5;
    auto& stock = InLevel<IResourceManager>();
    Session().Find("Bridge")->Find<IHammerBonusProvider>()->ApplyHammerBonus(1);
    Session().Step(60);
    auto& trunk = *Session().Find("Trunk")->Find<ITaskTarget>();
    // Gives exactly what the trunk asks for, so the order can be paid. The food is counted after
    // this and before the order, which makes it the amount that has to come back.
    stock.Push(trunk.GetRequireResourceStack());
    const int before = stock.GetResourceCount(EResourceType::Food);
    ASSERT_TRUE(InLevel<ITaskManager>().TryPushTask(trunk, false));
    // Long enough for the food to be taken, but too short for the work to be done.
    Session().Step(10);
    ASSERT_LT(stock.GetResourceCount(EResourceType::Food), before) << "somebody is on his way";
    MeetGoals();
    Session().Step(20);
    // The price of the unfinished order returns to the stock first. Only then are the leftovers
    // turned into time, which empties the stock by the time the win is saved.
    EXPECT_EQ(stock.GetResourceCount(EResourceType::Food), before);
    AwaitSavedLevel(6);
    EXPECT_EQ(stock.GetResourceCount(EResourceType::Food), 0);
}

TEST_F(LevelRulesTest, WhoStandsTogetherIsSeenApartOnTheWayHome) {
    Play();
    const auto workers = InLevel<IWorkerManager>().GetAllWorkers();
    ASSERT_GE(workers.size(), 2u);
    auto& first = workers[0]->GetObject().GetTransform();
    auto& second = workers[1]->GetObject().GetTransform();
    // Puts both workers on the same spot, from which they would walk home as one if nothing kept
    // them apart.
    for (auto* place : {&first, &second}) place->SetPosition2D(PlaceOf("Bend"));
    MeetGoals();
    // Waits for the second worker to leave the bend. If both walked in step, the distance checked
    // afterwards would still be near zero.
    ASSERT_TRUE(Session().StepUntil(
        [&] { return glm::distance(Vec2(second.Position()), PlaceOf("Bend")) > 0.5f; }, 5));
    EXPECT_GT(glm::distance(Vec2(first.Position()), Vec2(second.Position())), 0.5f);
}

// Gems have no worth in time, and in the first levels leftovers have none either.
TEST_F(LevelRulesTest, WhoMissesTheStarReadsByHowMuch) {
    // Index 0 stands for a level whose leftovers are worth nothing, index 5 for one where the food
    // counts and makes the gap smaller. The hint has to be right in both cases.
    for (const int level : {0, 5}) {
        GoToMenu();
        // The first round saves a win, so the second would otherwise begin in a later level.
        Session().Execute({"level", "0"});
        GoToLevel();
        Session().Tap(Vec2(135, 300));
        Await(GameState::Gameplay);
        Get<Game::Managers::LevelSettingsManager::PlayedLevel>().Index = level;
        using Game::Entities::EResourceType;
        InLevel<IResourceManager>().Push({{12, EResourceType::HardGem}, {10, EResourceType::Food}});
        // Twenty seconds past the gold time, so that ten food do not close the gap at index 5.
        Time().IncreaseTime(
            static_cast<float>(Settings().FullTime - Settings().GoldTime - 20 - Time().GetRestTime()));
        Session().Step(3);
        MeetGoals();
        ASSERT_TRUE(Session().StepUntil([&] { return Session().Find("WinWindow"); }, 60));
        Session().Step(60);
        // Takes the number from the start of the hint; std::stoi throws if the text does not begin
        // with one.
        const int missed = std::stoi(
            Session().Find("WinWindow")->FindChild("Panel/Small/Hint")->Find<Engine::Label>()->GetText());
        // Tries the number out on the clock: one second less must not bring the star, the whole
        // number must. If the hint says 20, then 19 fail and 20 succeed.
        Time().IncreaseTime(static_cast<float>(missed - 1));
        EXPECT_FALSE(Time().IsStar()) << missed;
        Time().IncreaseTime(1);
        EXPECT_TRUE(Time().IsStar()) << missed;
        // Takes the added seconds back, otherwise the level would be left with a star and the
        // report would differ.
        Time().IncreaseTime(static_cast<float>(-missed));
        LeaveWonLevel();
        EXPECT_EQ(Save().GetStarCount(), 0);
        Drive::Json won;
        for (auto& report : ReportsTo("Engine")) {
            // Later reports overwrite earlier ones, so this ends with the win of the present
            // round.
            if (report["event"] == "level_won") won = report["parameters"];
        }
        EXPECT_EQ(won["star"], false);
        EXPECT_EQ(won["time_to_lose_star"], -missed);
    }
}

TEST_F(LevelRulesTest, TimeThatIsUpLosesTheLevelUnlessMoreIsBought) {
    Play();
    Engine::Lifetime shop;
    std::vector<int> offers;
    // Plays the part of a shop that answers the offer: it notes the number of the try and pauses
    // the game, as a window would.
    Level().Signals().Subscribe<ExtraTimeOfferSignal>(shop, [&](auto& signal) {
        offers.push_back(signal.TryCount);
        Get<Game::Managers::GameManager::GamePauseManager>().SetGamePaused(true);
    });
    Time().SetTimeToZero();
    Session().Step(200);
    // One offer in 200 frames. It must not be repeated while the player is thinking, and the level
    // is not lost in the meantime.
    EXPECT_THAT(offers, ElementsAre(1));
    EXPECT_EQ(State(), GameState::Gameplay);

    Level().Signals().Fire(IncreaseLevelTimeSignal{30});
    Session().Step(110);
    EXPECT_EQ(Time().GetRestTime(), 29);
    Get<Game::Managers::GameManager::GamePauseManager>().SetGamePaused(false);
    Session().Step(60);
    EXPECT_EQ(State(), GameState::Gameplay);

    // From here on the test no longer hears the offers, so the next one is left to the game's own
    // window, whose Close button gives the level up.
    shop.End();
    Time().SetTimeToZero();
    Session().Step(30);
    Tap("Close");
    Await(GameState::GameOver);
    EXPECT_EQ(Save().GetCurrentLevel(), 0);
}

TEST_F(LevelRulesTest, AnOwnBoosterIsSpentAndSpeedsUpTheClan) {
    Play();
    const int usual = FramesToCrossing();
    // Also catches the 1 that a failed walk returns. A longer walk keeps the ratio below steady:
    // 30 frames against 21 instead of 20 give 1.43, still within the tolerance of 0.1.
    EXPECT_GT(usual, 30);
    End();

    GoToMenu();
    auto& booster = Get<BoosterManager>().GetBooster(BoosterType::Acceleration);
    const int owned = booster.Settings().CountBooster;
    // Has to be selected before the level is entered. The booster is paid for and deselected on
    // entering, before the tap that starts the level.
    booster.Select();
    GoToLevel();
    EXPECT_EQ(booster.Settings().CountBooster, owned - 1);
    EXPECT_FALSE(booster.IsSelected());
    Session().Tap(Vec2(135, 300));
    Await(GameState::Gameplay);
    // A walk of 90 frames has to shrink to about 60.
    EXPECT_NEAR(usual / static_cast<double>(FramesToCrossing()), 1.5, 0.1);
}

TEST_F(LevelRulesTest, AWorkerSentToEmptyGroundCanBeCalledBack) {
    Play();
    using namespace Game::Managers::BonusManager;
    auto& signals = Level().Signals();
    auto& aviability = InLevel<BonusAviabilityHandler>();
    EXPECT_TRUE(aviability.IsAviabilityBonus(BonusType::MultifunctionalHammer));
    // With the hammer in hand a tap on the ground is no order to walk, so there is no task that
    // could be cancelled.
    signals.Fire(StartBonusSignal{BonusType::MultifunctionalHammer});
    TapAt("Square");
    EXPECT_FALSE(aviability.IsAviabilityBonus(BonusType::CancelTask)) << "the hammer is in hand";
    signals.Fire(CancelBonusSignal{BonusType::MultifunctionalHammer});

    TapAt("Square");
    EXPECT_TRUE(aviability.IsAviabilityBonus(BonusType::CancelTask));
    signals.Fire(StartBonusSignal{BonusType::CancelTask});
    EXPECT_FALSE(aviability.IsAviabilityBonus(BonusType::CancelTask));
    // Expects the wait to run out. The same limit is enough for the walk further down, so this
    // shows that the worker was really called back and is not merely slow.
    EXPECT_FALSE(Session().StepUntil([&] { return IsSomebodyAt("Square"); }, 10));

    TapAt("Square");
    EXPECT_TRUE(Session().StepUntil([&] { return IsSomebodyAt("Square"); }, 10));
    Session().Step(30);
    EXPECT_FALSE(aviability.IsAviabilityBonus(BonusType::CancelTask)) << "he is there";
}

// Whatever was going on must not reach into the menu.
TEST_F(LevelRulesTest, ALevelCanBeLeftAtAnyMoment) {
    std::vector<std::string> errors;
    // Collects error lines instead of printing them. The lambda refers to the local list, so the
    // former sink has to be back before the test ends.
    const auto before = Engine::Log::SetSink([&](Engine::Log::Channel channel, std::string_view line) {
        if (channel == Engine::Log::Channel::Error) errors.emplace_back(line);
    });
    GoToMenu();
    // Different moments after the win, from the very frame of the victory until well into what
    // follows it.
    for (int frames : {0, 20, 45, 75, 110, 170}) {
        // The round before has saved its win, and PressPlay would then open the next level.
        Save().SetCurrentLevel(0);
        GoToLevel();
        Session().Tap(Vec2(135, 300));
        Await(GameState::Gameplay);
        Level().Signals().Fire(IncreaseLevelTimeSignal{30});
        MeetGoals();
        Session().Step(frames);
        Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Menu);
        Settle();
        EXPECT_EQ(State(), GameState::Menu);
    }
    Engine::Log::SetSink(before);
    // The message is evaluated only when the expectation fails, so front() is never called on an
    // empty list.
    EXPECT_TRUE(errors.empty()) << errors.front();
}

// ---- Fingers

TEST_F(LevelRulesTest, QuickStrokesToTheSideAreToldInTheMenu) {
    GoToMenu();
    Engine::Lifetime life;
    std::vector<Game::Managers::InputManager::ESwipe> swipes;
    Session()
        .Find("MenuSceneContext")
        ->Find<Engine::Context>()
        ->GetContainer()
        .Signals()
        .Subscribe<Game::Managers::InputManager::InputSwipeSignal>(
            life, [&](auto& signal) { swipes.push_back(signal.Swipe); });
    auto stroke = [&](Vec2 from, Vec2 to, int frames) {
        Session().Press(from);
        Session().Step(frames);
        Session().Move(to);
        Session().Step(1);
        Session().Release();
        Session().Step(1);
    };
    // 15 % of the height are 72 pixels.
    const Vec2 start(135, 200);
    // From (135, 200) the first two strokes go 80 pixels to the right and to the left and count.
    // The third goes only 65. The fourth goes 80 to the side but 90 along the height. The last
    // repeats the first, but the finger rests for 40 frames and is too slow.
    stroke(start, {215, 210}, 10);
    stroke(start, {55, 190}, 10);
    stroke(start, {200, 200}, 10);
    stroke(start, {215, 290}, 10);
    stroke(start, {215, 210}, 40);
    using Game::Managers::InputManager::ESwipe;
    EXPECT_THAT(swipes, ElementsAre(ESwipe::Right, ESwipe::Left));
}

// The least that the level's input accepts as a target. The type can be set from outside, so one
// class serves for simple and droppable things.
class Touchable final : public Engine::Component, public IInputProvider {
public:
    EInputType GetInputType() const override { return type; }
    EInputType type = EInputType::Simple;
};
BRENNVALE_COMPONENT(Touchable, Engine::Component);

class TouchInputTest : public LevelRulesTest {
protected:
    // On a spot of the map where nothing else is.
    void SetUp() override {
        // The level has to run before anything is recorded, because the signals belong to its
        // container.
        Play();
        Session().Step(30);
        Record<InputPreDownSignal>("press");
        Record<InputPreUpSignal>("lift");
        Record<InputDownSignal>("tap");
        Record<InputOverSignal>("hold");
        Record<InputOutSignal>("end");
    }
    template <class Signal>
    void Record(const std::string& name) {
        Level().Signals().Subscribe<Signal>(_life, [this, name](const Signal& signal) {
            // A signal without an object is noted by its name alone. A bare "press" therefore
            // means that the finger met nothing it was allowed to touch.
            told.push_back(name + (signal.GameObject ? " " + signal.GameObject->Name() : ""));
        });
    }
    Engine::Object& Put(const std::string& name, Vec2 place, EInputType type = EInputType::Simple) {
        auto& object = Root().Resolve<Engine::World>().CreateObject(name);
        object.GetTransform().SetPosition({place.x, place.y, 0});
        object.Add<Engine::CircleCollider>().SetRadius(0.3f);
        object.Add<Touchable>().type = type;
        return object;
    }
    Vec2 Pixel(Vec2 place) {
        auto pixel = Get<Game::Managers::CameraManager::MainCamera>().GetView().ToScreen(place);
        return {pixel.x, 480 - pixel.y};
    }
    // Returns what one touch has caused, as a copy, after clearing what was told before. Together
    // with the two frames after the press, 5 frames make a tap and 40 a long press. A move happens
    // early, so the finger rests at its new place before it is lifted.
    std::vector<std::string> Touch(Vec2 place, int frames, std::optional<Vec2> moveTo = {}) {
        told.clear();
        Session().Press(Pixel(place));
        Session().Step(2);
        if (moveTo) Session().Move(Pixel(*moveTo));
        Session().Step(frames);
        Session().Release();
        Session().Step(2);
        return told;
    }

    std::vector<std::string> told;
    // In the river.
    static constexpr Vec2 free{-2.6f, -0.3f};

private:
    // Declared after told and therefore destroyed before it, since the callbacks bound to it write
    // into that list.
    Engine::Lifetime _life;
};

TEST_F(TouchInputTest, TellsTapsFromLongPresses) {
    Put("Stone", free);
    EXPECT_THAT(Touch(free, 5), ElementsAre("press Stone", "lift Stone", "tap Stone"));
    // A long press is told as hold and end. It must not be told as a tap too.
    EXPECT_THAT(Touch(free, 40), ElementsAre("press Stone", "hold Stone", "lift Stone", "end Stone"));
    EXPECT_THAT(Touch(free, 5, free + Vec2(0, 1.2f)), ElementsAre("press Stone")) << "it slid off";
    // A near miss.
    EXPECT_THAT(Touch(free + Vec2(0, 0.6f), 5), ElementsAre("press Stone", "lift Stone", "tap Stone"));
}

TEST_F(TouchInputTest, AsksWhoIsInFrontWhenPressedAndWhoIsBehindWhenLifted) {
    Put("Hut", free);
    // Same place and same size, so only the type decides which of the two is found.
    Put("Trap", free, EInputType::Droppable);
    EXPECT_THAT(Touch(free, 5), ElementsAre("press Trap", "lift Trap", "tap Hut"));
    EXPECT_THAT(Touch(free + Vec2(0, 0.6f), 5), ElementsAre("press Hut", "lift Hut", "tap Trap"))
        << "the other way round for near misses";
}

TEST_F(TouchInputTest, LooksThroughPeopleUnlessTheyAreHeld) {
    auto& worker = Level().Resolve<IWorkerManager>().GetAllWorkers().front()->GetObject();
    const auto name = worker.Name();
    worker.GetTransform().SetPosition({free.x, free.y, 0});
    worker.Find<Engine::Collider>()->SetEnabled(true);
    // Aims at the middle of the collider, which need not be where the worker's transform is.
    const Vec2 body = worker.Find<Engine::Collider>()->GetBounds().Center();
    EXPECT_THAT(Touch(body, 5), ElementsAre("press " + name, "lift " + name, "tap " + name))
        << "empty ground";
    // Where he stands the stone would be a near miss.
    Put("Stone", body + Vec2(0.6f, 0));
    EXPECT_THAT(Touch(body, 5), ElementsAre("press " + name, "lift " + name, "tap Stone"));
}

TEST_F(TouchInputTest, TutorialsCloseTheMapAndOpenPartsOfIt) {
    auto& stone = Put("Stone", free);
    Put("Log", free + Vec2(0, 2));
    auto& signals = Level().Signals();
    signals.Fire(InputFilterSignal{{&stone}});
    EXPECT_THAT(Touch(free + Vec2(0, 2), 5), ElementsAre("press"));
    // Without a filter the same slide ends after the press. Here the stone is still lifted, and
    // the tap is told without an object.
    EXPECT_THAT(Touch(free, 5, free + Vec2(0, 1.2f)), ElementsAre("press Stone", "lift Stone", "tap"))
        << "sliding to where nothing is allowed keeps the stone";
    signals.Fire(InputFilterSignal{});
    signals.Fire(InputToggleSignal{true});
    EXPECT_THAT(Touch(free, 5), ElementsAre("press"));
    signals.Fire(InputToggleSignal{false});
    signals.Fire(InputDelaySignal{0.5f});
    // During a delay not even an empty press is told. The touch takes 2 + 5 + 2 = 9 frames, and
    // the 30 that follow let the half second pass before the next press.
    EXPECT_THAT(Touch(free, 5), ElementsAre());
    Session().Step(30);

    // A finger that was lifted under a window is no long press afterwards.
    struct Window final : IUIElement {
        bool IsShowing() const override { return true; }
    } window;
    told.clear();
    Session().Press(Pixel(free));
    Session().Step(2);
    signals.Fire(InputUIBlockedSignal{window});
    // Lifted while the window blocks the map, so no lift is told. Were the finger still thought to
    // be down, the 60 frames after unblocking would bring a hold.
    Session().Release();
    Session().Step(2);
    signals.Fire(InputUIUnblockedSignal{window});
    Session().Step(60);
    EXPECT_THAT(told, ElementsAre("press Stone"));
}

}  // namespace
