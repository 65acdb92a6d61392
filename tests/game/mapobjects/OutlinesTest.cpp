/*
 * Checks when an object is offered to the player with an outline and in which colour, for objects
 * that take several workers, producers and hidden spots. The installer named in the content
 * decides which rules apply, and FakeBoat lets a test set the number of workers inside. Outline
 * sets that number, fires a signal that makes the handler look again, and reads the answer from
 * FakeOutlines. MakeBoat has to come before Outline, because it sets the boat and starts the level
 * again.
 */
#include <map>

#include "game/level/Effects.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {

// Has as many workers inside as the test says.
class FakeBoat final : public StateController, public IDroppableTarget, public IWorkerHandlerProvider {
public:
    bool IsDroppableState() const override { return isDroppable; }
    int GetCurrentWorkerCount() const override { return workers; }
    IWorker* GetWorker() const override { return nullptr; }
    Engine::Vec3 GetWorkerSpawnPosition() const override { return {0, 0, 0}; }

    bool isDroppable = true;
    int workers = 0;
};
BRENNVALE_COMPONENT(FakeBoat, StateController);

namespace {

using Effects::EOutlineType;

class FakeOutlines final : public IFXOutlineManager {
public:
    // Showing a provider again replaces its colour, so the map holds what is visible now.
    void Show(IOutlineProvider& provider, EOutlineType type) override { shown[&provider] = type; }
    void Hide(IOutlineProvider& provider) override { shown.erase(&provider); }
    std::map<const IOutlineProvider*, EOutlineType> shown;
};

class OutlinesTest : public MapObjectTest {
protected:
    OutlinesTest() {
        engine.BindInstance<IFXOutlineManager>(outlines);
        // Gives the clan two workers, as many as the boat takes.
        MakeHut(2);
    }
    // The fake is a member of this class and dies before the inherited engine, so the engine is
    // disposed while the fake still exists.
    ~OutlinesTest() override { engine.Dispose(); }

    // Takes two workers and costs more than there is.
    void MakeBoat(const std::string& installer) {
        // The price of 9 Food is above the starting stock of 5, so the boat is red until a test
        // adds food or it is paid.
        boat = dynamic_cast<FakeBoat*>(&MakeObject(
            'D', "FakeBoat", {State("BaseState", {{"WorkerCount", 2}, {"Cost", Stacks("9 Food")}})}, {},
            installer));
        ChangeState(GameState::PreGameplay);
        ChangeState(GameState::Gameplay);
    }
    std::string Outline(int workers) {
        boat->workers = workers;
        // Whatever makes it look again.
        signals.Fire(ResourceChangedSignal{});
        auto found = outlines.shown.find(boat);
        if (found == outlines.shown.end()) return "none";
        return found->second == EOutlineType::Green ? "green" : "red";
    }
    void Drag(bool isDraged) {
        // Whichever worker the manager returns will do; the signal carries the IAIFacade found on
        // his object.
        auto* worker = engine.Resolve<IWorkerManager>().GetWorker(EWorkerType::Worker);
        if (isDraged) {
            signals.Fire(WorkerDragedSignal{*worker->GetObject().Find<IAIFacade>()});
        } else {
            signals.Fire(WorkerDropedSignal{});
        }
    }

    FakeOutlines outlines;
    FakeBoat* boat = nullptr;
};

TEST_F(OutlinesTest, WorkForSeveralIsOfferedUntilItIsFull) {
    MakeBoat("SeveralWorkerInstaller");
    EXPECT_EQ(Outline(0), "red");
    // With one worker inside the cost no longer counts, so the outline is green although there are
    // still 5 Food against a price of 9.
    EXPECT_EQ(Outline(1), "green") << "it is paid already";
    EXPECT_EQ(Outline(2), "none");
}

TEST_F(OutlinesTest, WorkIsNotOfferedIfAllWhoFitAreOnTheirWay) {
    // One position and a WorkerCount of 1 leave room for a single worker, although the hut has
    // two.
    const Json places{{"Positions", {{0, 0, 0}}}};
    const Json balance{{"WorkerCount", 1}, {"FloatParam0", 2}, {"InteractionTime", 9}};
    const auto work = State("SeveralWorkerState", balance, {{"InteractPositionSettings", places}});
    auto& boulder =
        MakeObject('D', "SeveralWorkerStateController", {work, Cleared()}, {}, "SeveralWorkerInstaller");
    ChangeState(GameState::PreGameplay);
    ChangeState(GameState::Gameplay);
    EXPECT_TRUE(outlines.shown.contains(&boulder));
    Tap(boulder);
    // Five frames are too few for the walk to D, so it is the order that takes the outline away,
    // not a worker who has arrived.
    Run(0.1);
    EXPECT_FALSE(outlines.shown.contains(&boulder));
}

TEST_F(OutlinesTest, WorkForADinosaurIsNotOfferedBeforeThereIsOne) {
    auto& boulder = MakeObject('D', "StateController", {State("BaseState", {{"WorkerType", "Dinosaur"}})});
    // Is made with the default worker type and shows that outlines are being drawn at this moment.
    auto& bush = MakeObject('C', "StateController", {State("BaseState")});
    ChangeState(GameState::PreGameplay);
    ChangeState(GameState::Gameplay);
    EXPECT_FALSE(outlines.shown.contains(&boulder));
    EXPECT_TRUE(outlines.shown.contains(&bush));
}

TEST_F(OutlinesTest, AProducerIsOfferedWhileItHasRoom) {
    MakeBoat("DroppableInstaller");
    EXPECT_EQ(Outline(0), "red");
    // Raises the stock from 5 to 14, which covers the price of 9.
    engine.Resolve<IResourceManager>().Push({ResourceStack{.ResourceCount = 9}});
    EXPECT_EQ(Outline(0), "green");
    // The task is only announced by signals and no worker walks, so the test decides how many are
    // on their way.
    const auto ordered = std::make_shared<Task>(*boat, ResourceStacks(), 0.0f, false, ETaskType::Sync);
    signals.Fire(TaskCreatedSignal{ordered});
    EXPECT_EQ(Outline(0), "green") << "one is on his way, for whom the second place is left";
    // The same task is announced again and counts as a second worker: 0 inside and 2 on their way
    // fill both places. That is why it also has to be removed twice below.
    signals.Fire(TaskCreatedSignal{ordered});
    EXPECT_EQ(Outline(0), "none");
    signals.Fire(TaskRemovedSignal{ordered});
    signals.Fire(TaskRemovedSignal{ordered});
    Drag(true);
    // Nobody is ordered any more and the food suffices, so it is the dragged worker alone that
    // hides the outline.
    EXPECT_EQ(Outline(0), "none");
    Drag(false);
    EXPECT_EQ(Outline(1), "green");
    EXPECT_EQ(Outline(2), "none");
    // From here the number of workers inside no longer matters: 2 of 2 hid the outline a moment
    // ago, and now it is shown.
    boat->isDroppable = false;
    EXPECT_EQ(Outline(2), "green") << "an object like others";
}

TEST_F(OutlinesTest, ASpotIsShownToWhomeverItNeeds) {
    MakeBoat("DroppableHiddenInstaller");
    EXPECT_EQ(Outline(0), "none");
    // Works the other way round from the producer above: the spot has an outline only while a
    // worker is dragged. The colour still follows the stock, 5 against 9 at first and then 14.
    Drag(true);
    EXPECT_EQ(Outline(0), "red");
    engine.Resolve<IResourceManager>().Push({ResourceStack{.ResourceCount = 9}});
    EXPECT_EQ(Outline(0), "green");
    Drag(false);
    EXPECT_EQ(Outline(0), "none");
}

}  // namespace
}  // namespace Game::MapObjects
