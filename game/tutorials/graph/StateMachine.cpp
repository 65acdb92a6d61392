/*
 * Runs a graph of states on queued events. SendEvent only stores a name; Update looks it up in the
 * current state's transitions and enters the state it leads to, which starts that state's actions.
 * If no event moved the graph, Update asks whether the state has finished, and only if that leads
 * nowhere either are the actions ticked. States find each other by name among the children of one
 * parent, and the content checks compare the transitions with the events that can arrive.
 */
#include "game/tutorials/graph/StateMachine.h"

#include <algorithm>
#include <utility>

#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "game/tutorials/graph/GraphAction.h"

namespace Game::FSMCustom {

BRENNVALE_COMPONENT(GraphState, Engine::Component);
BRENNVALE_COMPONENT(StateMachine, Engine::Component);

namespace {

constexpr std::string_view finished = "FINISHED";
// What the level and map objects tell.
constexpr std::string_view eventsFromOutside[] = {
    "ON_GAME_STARTED", "ON_INTERACTION_STARTED",   "ON_INTERACTION_FINISHED", "ON_RESOURCE_TASK_FINISHED",
    "TASK_FAILED",     "TASK_FAILED_BY_RESOURCES", "RESTOREABLE_READY"};

std::vector<GraphAction*> ActionsOf(const Engine::Object& object) {
    std::vector<GraphAction*> actions;
    for (auto& component : object.Components()) {
        if (auto* action = dynamic_cast<GraphAction*>(component.get())) actions.push_back(action);
    }
    return actions;
}

}  // namespace

// ---- A state

void GraphState::Fields(Engine::FieldVisitor& visit) {
    visit("Transitions", _transitions);
}

void GraphState::CheckContent(Engine::ContentReport& report) const {
    std::vector<std::string_view> events(std::begin(eventsFromOutside), std::end(eventsFromOutside));
    // Collected afresh instead of read from `_actions`, so the check does not depend on Awake
    // having run.
    const auto actions = ActionsOf(GetObject());
    // Matches IsFinished: a state without actions does not finish, so a transition on "FINISHED"
    // would not be taken there.
    if (!actions.empty()) events.push_back(finished);
    for (auto* action : actions) {
        for (auto event : action->GetEvents()) {
            events.push_back(event);
            // An action's own events must lead somewhere, whereas "FINISHED" may go without a
            // transition: the state then stays until another event comes.
            report.Check(_transitions.contains(event), "Transitions", "lack \"" + std::string(event) + "\"");
        }
    }
    for (auto& [event, state] : _transitions) {
        report.Check(std::ranges::find(events, event) != events.end(), "Transitions",
                     "nobody sends \"" + event + "\" here");
        report.Check(FindState(state), "Transitions", "there is no state \"" + state + "\"");
    }
}

void GraphState::Awake() {
    _actions = ActionsOf(GetObject());
}

bool GraphState::IsFinished() const {
    // `all_of` is true for an empty list, so without the first test a state that has no actions
    // and just waits for an event would count as finished at once.
    return !_actions.empty() && std::ranges::all_of(_actions, &GraphAction::IsFinished);
}

GraphState* GraphState::FindState(const std::string& name) const {
    auto* graph = GetObject().Parent();
    auto* object = graph ? graph->FindChild(name) : nullptr;
    return object ? object->Find<GraphState>() : nullptr;
}

GraphState* GraphState::GetNext(std::string_view event) const {
    const auto transition = _transitions.find(event);
    return transition == _transitions.end() ? nullptr : FindState(transition->second);
}

// ---- The graph

void StateMachine::CheckContent(Engine::ContentReport& report) const {
    const auto& states = GetObject().Children();
    report.Check(!states.empty() && states.front()->Find<GraphState>(), "children",
                 "the graph has no states");
}

void StateMachine::Start() {
    if (auto* first = GetObject().FindInChildren<GraphState>(true)) Enter(*first);
}

void StateMachine::Enter(GraphState& state) {
    _state = &state;
    // A transition that leads back to the same state also comes through here and starts its
    // actions anew.
    for (auto* action : state.GetActions()) action->Enter(*this);
}

bool StateMachine::Follow(std::string_view event) {
    auto* next = _state->GetNext(event);
    if (next) Enter(*next);
    return next;
}

bool StateMachine::TakeEvents() {
    bool hasMoved = false;
    while (!_events.empty()) {
        // The batch is moved out first, since entering a state can send events and so grow
        // `_events` during the loop; the outer loop picks those up. Each event is looked up in the
        // state reached by then: if the first of two leads from A to B, the second is judged by
        // B's transitions, and is dropped if B has none for it.
        for (auto& event : std::exchange(_events, {})) hasMoved |= Follow(event);
    }
    return hasMoved;
}

void StateMachine::Update() {
    // Events sent before Start stay queued, as the queue is not touched while there is no state.
    // After a move the new state's actions get their first tick in the next update.
    if (!_state || TakeEvents()) return;
    if (_state->IsFinished() && Follow(finished)) {
        // What the next state asks is answered before the player can change it.
        TakeEvents();
        return;
    }
    for (auto* action : _state->GetActions()) action->Tick();
}

}  // namespace Game::FSMCustom
