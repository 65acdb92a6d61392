/*
 * Plays levels against GoalManager: goals are written as text definitions, progress comes in as
 * signals or resource changes, and the tests count completed goals and wins. Put places tagged
 * objects in the world, SetGoals hands the definitions to the level settings provider, and Begin
 * starts the container, runs one frame and enters Gameplay. Objects and goals have to be in place
 * before the start, as the goals are built from them. The highlight test also steps the routines
 * by hand, since flashing runs over time.
 */
#include "game/rules/goals/GoalManager.h"

#include <gmock/gmock.h>

#include "engine/async/RoutineRunner.h"
#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/scene/World.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/Bonuses.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/TaskSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/rules/goals/GoalAudioHandler.h"
#include "game/rules/goals/GoalHighlightHandler.h"
#include "game/shared/LoadingSignals.h"
#include "game/workers/tasks/ResourceManager.h"
#include "tests/drive/TestLevelSettingsProvider.h"
#include "tests/game/persistence/FakeNetwork.h"
#include "tests/game/rules/RulesTest.h"
#include "tests/game/workers/TestLevel.h"

using namespace Game::Level;
using Game::Managers::GameManager::GamePauseManager;
using Game::Managers::GoalManager::GoalManager;
using Game::Managers::GoalManager::GoalSettings;
using Game::Managers::LevelSettingsManager::ILevelSettingsProvider;
using Game::Managers::LevelSettingsManager::LevelSettings;
using testing::ElementsAre;

namespace {

// A map object that goals and the hammer know.
class Thing final : public FakeTarget,
                    public Game::Managers::GoalManager::IGoalTarget,
                    public IHammerBonusProvider,
                    public IPlayerNotifyController {
public:
    bool IsCountGoals() const override { return true; }
    std::string GetGoalTag() const override { return tag; }
    bool IsAvailableBonus() const override { return true; }
    void ApplyHammerBonus(float) override {}
    void SetApplyingBonus(bool) override {}
    Engine::Vec3 GetHammerBonusIconPosition() const override { return {0, 0, 0}; }
    void NotifyStartTask() override {}
    void NotifyPathBlocked() override {}
    void NotifyCanProvideResources(bool) override {}
    void NotifyFailedTask(ETaskFailedReason) override {}
    // Records the x position instead of showing anything, so the tests can read the order of the
    // flashes. It needs the list that Put assigns, because the pointer starts out null.
    void NotifyHighlightGoal() override { flashes->push_back(GetTransform().Position().x); }
    void NotifyHighlightEntity() override {}
    const HighlightSettings* GetHighlightSettings() const override { return nullptr; }

    std::string tag;
    std::vector<float>* flashes = nullptr;
};
// Makes Thing known as a component so that Put can add it to a world object.
BRENNVALE_COMPONENT(Thing, Engine::Component);

class GoalManagerTest : public TestSupport::RulesTest {
protected:
    GoalManagerTest() {
        using namespace Game::Managers;
        auto& signals = Signals();
        signals.Declare<RemoteSettingsManager::RemoteSettingsLoadedSignal>();
        signals.Declare<PackManager::Signals::LoadedLevelPackSignal>();
        signals.Declare<Game::UI::LoadingLevelPrepareSignal>();
        signals.Declare<GameManager::HighlightGoalsSignal>();
        signals.Declare<ResourceChangedSignal>();
        signals.Declare<TaskStatusChangedSignal>();
        signals.Declare<PostHammerBonusApplied>();
        signals.Declare<TaskRemovedSignal>();
        signals.Declare<InteractableCreatedSignal>();
        signals.Declare<InteractableDestroyedSignal>();
        signals.Declare<GoalEventSignal>();
        signals.Declare<GoalCompleteSignal>();
        signals.Declare<GoalProgressUpdated>();
        signals.Declare<GoalCreatedSignal>();
        signals.Declare<AllGoalsCompletedSignal>();
        signals.Declare<GoalTargetReopenedSignal>();
        auto& container = Container();
        container.BindInstance(world);
        container.BindInstance(network).As<NetworkManager::INetworkManager>();
        container.BindInstance(http);
        container.BindInstance(routines);
        container.BindValue(PackManager::UrlSettings());
        container.BindValue(Engine::AppFolders{folder.Path(), folder.Path(), folder.Path()});
        // Bound under its interface, so the level settings come from the test's provider, which
        // SetGoals fills.
        container.BindInstance<ILevelSettingsProvider>(levelSettings);
        container.Bind<RemoteSettingsManager::RemoteSettingsManager>();
        container.Bind<LevelSettingsManager::LevelSettingsManager>();
        // The stock starts with 2 wood, which already counts towards goals: a goal of 12 has 10
        // missing.
        container.Bind<ResourceManager>().As<IResourceManager>().From([](Engine::Container& root) {
            return std::make_unique<Game::Level::ResourceManager>(root.Signals(),
                                                                  ResourceStacks{{2, EResourceType::Wood}});
        });
        container.BindValue(GoalSettings());
        container.Bind<Game::Managers::GoalManager::GoalManager>();
        // The network is reported as absent, so the tests do not depend on remote settings.
        network.isThere = false;
        asyncManager.Construct(routines);
        container.BindInstance(asyncManager);
        container.BindValue(Game::Managers::GoalManager::GoalHighlightSettings{5});
        container.Bind<Game::Managers::GoalManager::GoalHighlightHandler>();
        Count<AllGoalsCompletedSignal>(won);
        Count<GoalCompleteSignal>(completed);
    }

    void SetGoals(std::vector<std::string> definitions) {
        LevelSettings settings;
        settings.GoalDefinitions = std::move(definitions);
        // The provider gets a shared, constant copy, so later definitions need another call and
        // cannot change settings already handed out.
        levelSettings.SetProvidedLevelSettings(std::make_shared<const LevelSettings>(settings));
    }
    void Begin(std::vector<std::string> goals) {
        SetGoals(std::move(goals));
        Start();
        // One frame has to pass between the start and Gameplay, so that the loading begun by the
        // start can go on.
        root.Frame();
        Enter(GameState::Gameplay);
    }
    Thing& Put(const std::string& tag) {
        auto& thing = world.CreateObject(tag).Add<Thing>();
        thing.tag = tag;
        thing.flashes = &flashes;
        return thing;
    }
    // Goals count down: each number is what is still missing, in the order of the manager's goals,
    // and 0 means met.
    std::vector<int> Missing() {
        std::vector<int> counts;
        for (auto* goal : Get<GoalManager>().GetAllGoals()) counts.push_back(goal->GetCurrentCount());
        return counts;
    }
    void Push(int wood) { Get<IResourceManager>().Push({{wood, EResourceType::Wood}}); }

    Engine::Container services{"engine"};
    // Built from services, which therefore has to be declared before it, as members are
    // initialized in the order of their declaration.
    Engine::World world{services};
    TestSupport::FakeNetwork network;
    Engine::HttpClient http;
    Engine::RoutineRunner routines{root.clock};
    Game::Managers::AsyncManager::AsyncManager asyncManager;
    Drive::TestLevelSettingsProvider levelSettings;
    int won = 0;
    int completed = 0;
    // Where objects flashed.
    std::vector<float> flashes;
};

TEST_F(GoalManagerTest, ALevelIsWonWhenEveryGoalWasMetOnce) {
    auto& hut = Put("hut_1");
    auto& secondHut = Put("hut_2");
    // The definitions vary the case of keys and values and add spaces, quotes and a comment line,
    // all of which the parser must accept. The last one names hut_1 again and adds no fourth entry
    // to the list.
    Begin({"type=count\nresource=wood\ncount=12\nicon=Wood", "TYPE=task\nguids=hut_1, hut_2",
           "; a comment\ntype = \"event\"\nevent = \"feast\"\ncount = \"2\"", "type=Task\nguids=hut_1"});
    EXPECT_THAT(Missing(), ElementsAre(10, 2, 2)) << "the stock counts from the start";
    Push(10);
    // The stock goes from 2 to 12, which meets the goal, and then to 8, so 4 are missing again.
    // The goal still counts as completed, and the level is won later without that wood.
    Get<IResourceManager>().Pop({{4, EResourceType::Wood}});
    EXPECT_THAT(Missing(), ElementsAre(4, 2, 2));
    EXPECT_EQ(completed, 1);
    Signals().Fire(PostHammerBonusApplied{hut});
    Signals().Fire(PostHammerBonusApplied{hut});
    Signals().Fire(PostHammerBonusApplied{secondHut});
    Signals().Fire(GoalEventSignal{"feast", nullptr});
    // An event with another name does not count, so the second feast is what wins the level.
    Signals().Fire(GoalEventSignal{"hunt", nullptr});
    EXPECT_EQ(won, 0);
    Signals().Fire(GoalEventSignal{"feast", nullptr});
    EXPECT_EQ(won, 1);
    EXPECT_EQ(completed, 3);
}

TEST_F(GoalManagerTest, WhatIsOpenAgainIsMissingAgain) {
    auto& first = Put("rune");
    auto& second = Put("rune");
    auto& hut = Put("hut");
    // Two objects share the tag, so this single name asks for both of them.
    Begin({"type=task\nguids=rune"});
    Signals().Fire(PostHammerBonusApplied{first});
    EXPECT_THAT(Missing(), ElementsAre(1));
    // The first rune was done and opens again, the second was never done, and the hut belongs to
    // no goal. The missing count rises from 1 to 2 and no further.
    for (auto* target : {&first, &second, &hut}) Signals().Fire(GoalTargetReopenedSignal{*target});
    EXPECT_THAT(Missing(), ElementsAre(2));
    for (auto* target : {&first, &second}) Signals().Fire(PostHammerBonusApplied{*target});
    EXPECT_EQ(won, 1);
}

TEST_F(GoalManagerTest, GoalsThatAreMetWhileNobodyPlaysCountOnceHeDoes) {
    // The 2 wood in stock meet this goal at once, but the win is held back until Gameplay is
    // entered and then announced a single time.
    SetGoals({"type=count\nresource=Wood\ncount=2"});
    Start();
    root.Frame();
    EXPECT_EQ(won, 0);
    Enter(GameState::PreGameplay);
    Enter(GameState::Gameplay);
    EXPECT_EQ(won, 1);
}

TEST_F(GoalManagerTest, OpenGoalsFlashFromLeftToRightNowAndThen) {
    SetGoals({"type=task\nguids=hut"});
    std::vector<Thing*> huts;
    // Placed out of order, so that flashing in order of creation would give 4, -2, 7 and fail.
    for (float x : {4.0f, -2.0f, 7.0f}) {
        huts.push_back(&Put("hut"));
        huts.back()->GetTransform().SetPosition({x, 0, 0});
    }
    Start();
    root.Frame();
    Enter(GameState::PreGameplay);
    auto run = [&](double seconds) {
        // Steps of 0.02 seconds make 50 a second, so run(3.5) is 175 frames. The frame comes
        // before the routines, which read the clock of the same root.
        for (int i = 0; i < seconds * 50; ++i) {
            root.Frame(0.02);
            routines.Step();
        }
    };
    Get<GamePauseManager>().SetGamePaused(true);
    // Ten seconds are longer than the first round needs, so the empty list shows that a pause
    // holds the flashing back.
    run(10);
    Get<GamePauseManager>().SetGamePaused(false);
    EXPECT_THAT(flashes, ElementsAre());
    run(3.5);
    EXPECT_THAT(flashes, ElementsAre(-2, 4, 7));
    run(4.6);
    EXPECT_THAT(flashes, ElementsAre(-2, 4, 7, -2));
    auto task = std::make_shared<Task>(*huts[0], ResourceStacks(), 0.f, false, ETaskType::Sync);
    // The status is set before the signal, so listeners see a finished task and not merely a
    // removed one. The hut at 4 then counts as done: the next round starts again at -2 and goes
    // straight to 7.
    task->SetStatus(ETaskStatus::Finished, 0);
    Signals().Fire(TaskRemovedSignal{task});
    run(5.3);
    EXPECT_THAT(flashes, ElementsAre(-2, 4, 7, -2, -2, 7));
}

TEST_F(GoalManagerTest, AGoalWithoutATypeEndsTheListAloud) {
    Begin({"type=event\nevent=a\ncount=1", "event=b", "type=event\nevent=c\ncount=1"});
    // Only the first event goal is left. Reading stops at the definition without a type, so the
    // valid third one is not used, and the log gets exactly one message.
    EXPECT_THAT(Missing(), ElementsAre(1));
    EXPECT_EQ(log.CountOf("without a type"), 1);
}

}  // namespace
