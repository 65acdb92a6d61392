/*
 * Checks how a hut shows its workers as a row of icons, and which signals it fires for them. The
 * fixture builds the hut from JSON and takes the controller, the icons and the workers out of it.
 * Most tests tell the controller directly that a worker enters, is busy or is free, and compare
 * the result as a short string made by Row. The last test goes through the building itself and
 * listens on the bus of the hut's container.
 */
#include "game/mapobjects/signs/WorkerIcons.h"

#include "engine/render/SpriteRenderer.h"
#include "game/mapobjects/buildings/WorkerBuilding.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

// A hut with two workers and three places for icons, one unit apart.
class WorkerIconsTest : public MapObjectTest {
protected:
    WorkerIconsTest() {
        const auto look = [](const std::string& name) {
            return Json{{"name", name}, {"components", {{{"type", "SpriteRenderer"}}}}};
        };
        // The two children carry the names that the icon is given for its enabled and disabled
        // looks. Row searches for the same names, so they have to change together.
        const Json icon{
            {"name", "Icon"},
            {"components", {{{"type", "WorkerIcon"}, {"Enable", "Enable"}, {"Disable", "Disable"}}}},
            {"children", {look("Enable"), look("Disable")}}};
        const Json building{{"type", "WorkerBuilding"},
                            {"StartState", 2},
                            {"WorkerBuildingSettings", {{"WorkerIcons", {{1, 0, 0}, {2, 0, 0}, {3, 0, 0}}}}}};
        const auto level = [](const std::string& name) {
            return Json{{"name", name}, {"components", {State("BaseState")}}};
        };
        // There are three icons for three places, though the hut starts with two workers: one icon
        // is always left over and must stay hidden.
        const Json hut{{"name", "Hut"},
                       {"components",
                        {{{"type", "Context"}},
                         {{"type", "InteractableInstaller"}},
                         {{"type", "WorkerIconControllerInstaller"}},
                         building,
                         {{"type", "WorkerIconController"}}}},
                       {"children", {level("Level0"), level("Level1"), level("Level2"), icon, icon, icon}}};
        auto& made = world.Instantiate(*Engine::ObjectTemplate::Parse(hut.dump(), "Hut"), {});
        // The controller and the icons belong to the world, so these pointers hold only as long as
        // the hut exists.
        controller = made.Find<WorkerIconController>();
        icons = made.FindAll<WorkerIcon>(true);
        workers = engine.Resolve<IWorkerManager>().GetAllWorkers();
    }
    // What a player sees at each place: A for the first worker's icon, small while it is disabled.
    std::string Row() const {
        // A place without a visible icon keeps its dot.
        std::string row = "...";
        for (std::size_t i = 0; i < icons.size(); ++i) {
            auto& object = icons[i]->GetObject();
            const bool isEnabled = object.FindChild("Enable")->IsActive();
            // An icon with neither look active is hidden, wherever it may stand.
            if (!isEnabled && !object.FindChild("Disable")->IsActive()) continue;
            // Adding a half before the cut rounds to the nearest place, and the places begin at 1:
            // x = 2 gives 2.5, then 2, then index 1. For an icon outside the three places, at()
            // throws instead of writing beyond the row.
            const auto place = static_cast<std::size_t>(object.GetTransform().Position().x + 0.5f) - 1;
            // The letter tells which icon it is and its size whether it is enabled: icon 1 is B or
            // b.
            row.at(place) = static_cast<char>((isEnabled ? 'A' : 'a') + i);
        }
        return row;
    }

    WorkerIconController* controller;
    std::vector<WorkerIcon*> icons;
    std::vector<IWorker*> workers;
};

TEST_F(WorkerIconsTest, AreHiddenUntilSomebodyComesIn) {
    // Stops the test when there are fewer, since the workers are taken by index below.
    ASSERT_EQ(workers.size(), 2u);
    EXPECT_EQ(Row(), "...");
    controller->OnWorkerBusy(*workers[0]);
    EXPECT_EQ(Row(), "...") << "he has none yet";
}

TEST_F(WorkerIconsTest, ShowFreeWorkersFirst) {
    controller->OnWorkerEnter(*workers[0]);
    controller->OnWorkerEnter(*workers[1]);
    EXPECT_EQ(Row(), "BA.");
    controller->SortIcons();
    EXPECT_EQ(Row(), "AB.") << "each time the other way round";
    // The disabled icon goes behind the enabled one; with the second worker busy as well, the two
    // keep their places.
    controller->OnWorkerBusy(*workers[0]);
    EXPECT_EQ(Row(), "Ba.");
    controller->OnWorkerBusy(*workers[1]);
    EXPECT_EQ(Row(), "ba.");
    controller->OnWorkerFree(*workers[0]);
    EXPECT_EQ(Row(), "Ab.");
    // This worker already has an icon, so entering again enables that one and does not take the
    // third.
    controller->OnWorkerEnter(*workers[1]);
    EXPECT_EQ(Row(), "BA.");

    // Hiding does not touch the state: the icon vanishes from the row but still counts as enabled.
    icons[0]->Unvisible();
    EXPECT_EQ(Row(), "B..");
    EXPECT_EQ(icons[0]->GetState(), WorkerIcon::EState::Enable);
}

// What shows who is at home listens to the hut's own bus.
TEST_F(WorkerIconsTest, TheHutSaysWhoComesAndGoes) {
    auto& hut = *controller->GetObject().Find<WorkerBuilding>();
    auto& bus = controller->GetObject().GetContainer().Signals();
    // Keeps the addresses of the workers, so the comparison asks for the same worker and not for
    // an equal one, and in the order of the signals.
    std::vector<std::pair<char, const IWorker*>> heard;
    bus.Subscribe<Hut::WorkerCreatedSignal>(engine.GetLifetime(),
                                            [&](auto& signal) { heard.emplace_back('c', &signal.Worker); });
    bus.Subscribe<Hut::WorkerEnterSignal>(engine.GetLifetime(),
                                          [&](auto& signal) { heard.emplace_back('e', &signal.Worker); });
    bus.Subscribe<Hut::WorkerExitSignal>(engine.GetLifetime(),
                                         [&](auto& signal) { heard.emplace_back('x', &signal.Worker); });
    hut.WorkerExit(*workers[0]);
    hut.WorkerEnter(*workers[0]);
    // Finishing the interaction gives the hut another worker, who is announced as created before
    // he enters.
    hut.OnInteractionFinished(1);
    // Looked up only now, because the list had no third worker before.
    const auto* third = engine.Resolve<IWorkerManager>().GetAllWorkers().back();
    const decltype(heard) expected{{'x', workers[0]}, {'e', workers[0]}, {'c', third}, {'e', third}};
    EXPECT_EQ(heard, expected);
}

}  // namespace
}  // namespace Game::MapObjects
