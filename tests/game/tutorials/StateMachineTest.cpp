/*
 * Runs small state graphs, written as JSON, through a real world and checks how they move and what
 * their content check reports. `State` writes one state, `Make` joins the states under a graph
 * object and starts it, and the tests then send events and step the world by hand. The clock is
 * never advanced, so what moves here depends on updates and not on time.
 */
#include "game/tutorials/graph/StateMachine.h"

#include <gmock/gmock.h>

#include "engine/fields/Asset.h"
#include "engine/fields/ContentReport.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"

namespace Game::FSMCustom {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class StateMachineTest : public testing::Test {
protected:
    StateMachineTest() { engine.BindInstance(clock); }

    // Takes the states as JSON objects joined by commas. The starts have to run before the graph
    // is used; afterwards it stands in the first state listed.
    StateMachine& Make(const std::string& states) {
        const auto text =
            R"({"name": "Graph", "components": [{"type": "StateMachine"}], "children": [)" + states + "]}";
        auto& object = world.Instantiate(*Engine::ObjectTemplate::Parse(text, "graph"));
        world.RunStarts();
        return *object.Find<StateMachine>();
    }
    // `transitions` is the inside of a JSON object, event to state name. `action` follows the
    // GraphState component in the same list, so it must bring its own leading comma, as `rest`
    // does.
    static std::string State(const std::string& name, const std::string& transitions,
                             const std::string& action = "") {
        return R"({"name": ")" + name + R"(", "components": [{"type": "GraphState", "Transitions": {)" +
               transitions + "}}" + action + "]}";
    }
    static std::string NameOf(const StateMachine& graph) { return graph.GetState()->GetObject().Name(); }

    Engine::Clock clock{0};
    Engine::Container engine{"engine"};
    Engine::World world{engine};
    // A wait of zero seconds, which lets a state finish by itself although the clock stands still.
    const std::string rest = R"(, {"type": "Wait", "Seconds": 0})";
};

TEST_F(StateMachineTest, MovesOnInTheNextUpdateAndOneStateAtATime) {
    auto& graph = Make(State("A", R"("ON_GAME_STARTED": "B")") + "," +
                       State("B", R"("FINISHED": "C")", rest) + "," + State("C", R"("FINISHED": "A")", rest));
    graph.SendEvent("ON_GAME_STARTED");
    EXPECT_EQ(NameOf(graph), "A") << "not within the call";
    std::vector<std::string> states;
    for (int frame = 0; frame < 5; ++frame) {
        world.RunUpdates();
        states.push_back(NameOf(graph));
    }
    // The first update takes the event and enters B. The second lets the wait in B finish, and the
    // third acts on that and enters C, so B and C last two updates each.
    EXPECT_THAT(states, ElementsAre("B", "B", "C", "C", "A"));
    graph.SendEvent("TASK_FAILED");
    world.RunUpdates();
    EXPECT_EQ(NameOf(graph), "A") << "an event that means nothing here";
}

TEST_F(StateMachineTest, TellsWhatIsWrongWithAGraph) {
    // "FINISHED" is a fault here because A has no action that could finish. "TASK_FAILED" is a
    // known event, so for it the report names just the missing state Z.
    auto& graph = Make(State("A", R"("ON_GAME_STARTD": "A", "FINISHED": "A", "TASK_FAILED": "Z")"));
    std::vector<std::string> errors;
    Engine::ContentReport report("A", Engine::NoAssets::instance, errors);
    graph.GetState()->CheckContent(report);
    // Matches the whole list in any order, so a fourth error would fail the test too.
    EXPECT_THAT(errors, testing::UnorderedElementsAre(HasSubstr("nobody sends \"ON_GAME_STARTD\""),
                                                      HasSubstr("nobody sends \"FINISHED\""),
                                                      HasSubstr("there is no state \"Z\"")));
}

}  // namespace
}  // namespace Game::FSMCustom
