/*
 * Keeps one action's run within a state: entering arms it anew, ticks reach it until it calls
 * Finish, and its events go to the machine that entered it last.
 */
#include "game/tutorials/graph/GraphAction.h"

#include "engine/base/Weak.h"
#include "game/tutorials/graph/StateMachine.h"

namespace Game::FSMCustom {

BRENNVALE_COMPONENT(GraphAction, Engine::Component);

void GraphAction::Enter(StateMachine& machine) {
    _machine = &machine;
    // Reset before OnEnter, so that an action can finish while it is being entered.
    _isFinished = false;
    ++_entries;
    OnEnter();
}

void GraphAction::Tick() {
    if (!_isFinished) OnTick();
}

std::function<void()> GraphAction::FinishLater() {
    // The callback keeps the number of its entry: one made in entry 1 finds 2 after the state was
    // entered again, and finishes nothing.
    return [action = Engine::Weak<GraphAction>(*this), entry = _entries] {
        if (action && action->_entries == entry) action->Finish();
    };
}

void GraphAction::Send(std::string_view event) const {
    _machine->SendEvent(event);
}

}  // namespace Game::FSMCustom
