/*
 * Works out which levels of a building can be used and switches off the states that are not
 * current.
 */
#include "game/mapobjects/buildings/Levels.h"

#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

int LastLevel(int maximum, const States& states) {
    int last = static_cast<int>(states.size()) - 1;
    // With four states, 0 and 7 both give 3, while 2 stays 2.
    return maximum == 0 || maximum > last ? last : maximum;
}

void CloseLevelsFrom(int last, const States& states) {
    int level = 0;
    for (auto* state : states) {
        if (auto* base = dynamic_cast<BaseState*>(state)) base->MakeInteractable(level < last);
        // Counts every state, so the index stays right past one that is no `BaseState`.
        ++level;
    }
}

void HideOthers(const StateController& building) {
    for (auto* state : building.GetStates()) {
        if (state != building.GetCurrentState()) state->GetObject().SetActive(false);
    }
}

}  // namespace Game::MapObjects
