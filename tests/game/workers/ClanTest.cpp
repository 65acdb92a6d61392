/*
 * Builds the valley in which tests let real workers live, and makes workers and bushes for it. The
 * constructor lays the paths, puts the hut, binds the clan and initializes it. `Make` then creates
 * a worker from content written as JSON, `MakeBush` gives him something to gather, and `Run` lets
 * time pass. The changes of task status are gathered in `statuses` along the way.
 */
#include "tests/game/workers/ClanTest.h"

#include <nlohmann/json.hpp>

#include "engine/scene/ObjectTemplate.h"
#include "game/workers/registries/BuildingManager.h"

namespace Game::Level {

namespace {

// While it shows, the clan can be touched in every state of the game.
class FakeTutorial final : public ITutorialOverlay {
    bool IsShowing() const override { return true; }
    bool IsAskingForOrder() const override { return true; }
};

}  // namespace

ClanTest::ClanTest() {
    MakePaths({{"H", {0, 1}},
               {"A", {0, 0}},
               {"B", {1, 0}},
               {"C", {2, 0}},
               {"D", {3, 0}},
               {"E", {4, 0}},
               {"F", {5, 0}}},
              {"HA", "AB", "BC", "CD", "DE", "EF"});
    // Needs the point H, so it follows the paths.
    hut = &Put<FakeHut>('H', true);
    signals.Declare<InputPreMovedSignal>();
    signals.Declare<InputPreUpSignal>();
    engine.BindInstance<IMapInput>(input);
    engine.Bind<FakeTutorial>().As<ITutorialOverlay>();
    engine.BindValue(InputManagerSettings());
    // The clan begins with no resources and no worker prefabs; workers come from `Make`.
    BindClan({}, nlohmann::ordered_json::array());
    signals.Subscribe<TaskStatusChangedSignal>(
        engine.GetLifetime(), [this](auto& signal) { statuses.push_back(signal.ETaskStatus); });
    // Everything is bound by now. Injection comes before initialization, so that what is
    // initialized has what it depends on.
    engine.InjectAll();
    engine.InitializeAll();
    engine.Resolve<IBuildingManager>().RegisterBuilding(*hut);
}

WorkerFacade& ClanTest::Make(const std::string& installer, const std::string& type, const std::string& view,
                             char place, bool hasHome, const std::string& facade) {
    // The facade sits on the root beside its context and installer, and the view on a child. The
    // extra braces around the one child make "children" a list.
    nlohmann::ordered_json content{{"name", type},
                                   {"components",
                                    {{{"type", "Context"}},
                                     {{"type", installer}},
                                     {{"type", facade}, {"WorkerType", type}},
                                     {{"type", "CircleCollider"}}}},
                                   {"children", {{{"name", "View"}, {"components", {{{"type", view}}}}}}}};
    auto& object = world.Instantiate(*Engine::ObjectTemplate::Parse(content.dump(), type),
                                     {.position = PointAt(place).Position()});
    auto& worker = *object.Find<WorkerFacade>();
    // Without this the worker has no hut to belong to.
    if (hasHome) worker.WorkerEnter(*hut);
    // Fired after the worker exists, so he can hear that play has begun. It is just the signal:
    // `gameManager` is not moved to another state here.
    signals.Fire(Managers::GameManager::GameStateChangedSignal{
        Managers::GameManager::GameState::Gameplay, Managers::GameManager::GameState::PreGameplay});
    return worker;
}

// One second of work gives two food, and `workerCount` sets how many workers it takes.
FakeTarget& ClanTest::MakeBush(char place, int workerCount) {
    auto& bush = Put<FakeTarget>(place, true);
    bush.balance.InteractionTime = 1;
    bush.balance.WorkerCount = workerCount;
    ResourceStack food;
    food.ResourceType = EResourceType::Food;
    food.ResourceCount = 2;
    bush.balance.Give = {food};
    return bush;
}

void ClanTest::Run(double seconds) {
    // Frames last 0.02 seconds. Adding a half rounds to the nearest count: 0.58 * 50 comes out
    // just below 29 and would otherwise be cut to 28.
    for (int i = 0; i < static_cast<int>(seconds * 50 + 0.5); ++i) {
        clock.Advance(0.02);
        engine.Tick();
    }
}

}  // namespace Game::Level
