#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/scene/Component.h"

namespace Game::FSMCustom {

class StateMachine;

// Something that a state of a graph does: a component on the state's object. It starts when the state is
// entered and is asked once a frame until it has finished.
class GraphAction : public Engine::Component {
public:
    void Enter(StateMachine& machine);
    void Tick();
    virtual bool IsFinished() const { return _isFinished; }

    // The events that it can send, besides finishing.
    virtual std::vector<std::string_view> GetEvents() const { return {}; }

protected:
    virtual void OnEnter() {}
    virtual void OnTick() {}

    void Finish() { _isFinished = true; }
    // For whoever finishes it later: does nothing once the action is gone or was entered anew.
    std::function<void()> FinishLater();
    void Send(std::string_view event) const;

private:
    StateMachine* _machine = nullptr;
    bool _isFinished = true;
    int _entries = 0;
};

}  // namespace Game::FSMCustom
