#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/level/IStateController.h"

namespace Game::FSMCustom {

class GraphAction;

// One state of a graph: an object whose other components are its actions, in their order. `Transitions`
// names, by event, the state that follows; "FINISHED" comes when all actions have finished.
class GraphState final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Awake() override;

    const std::vector<GraphAction*>& GetActions() const { return _actions; }
    bool IsFinished() const;
    // Null if the event changes nothing here.
    GraphState* GetNext(std::string_view event) const;

private:
    GraphState* FindState(const std::string& name) const;

    std::map<std::string, std::string, std::less<>> _transitions;
    std::vector<GraphAction*> _actions;
};

// Runs the graph whose states are the children of its object, beginning with the first. On a map object it
// hears what happens to that. Transitions are taken in its next update and never within the call that sends
// an event or finishes an action, so that one tap cannot end two steps.
class StateMachine final : public Engine::Component, public Level::IObjectGraph {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Start() override;
    void Update() override;
    void SendEvent(std::string_view name) override { _events.emplace_back(name); }

    // Null before the first update.
    const GraphState* GetState() const { return _state; }

private:
    void Enter(GraphState& state);
    // False if nothing follows.
    bool Follow(std::string_view event);
    // True if one of them led on.
    bool TakeEvents();

    GraphState* _state = nullptr;
    std::vector<std::string> _events;
};

}  // namespace Game::FSMCustom
