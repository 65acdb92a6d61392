/*
 * Turns a tap directly into a finished interaction on the owner, with a multiplier of 1 and no
 * condition checked first.
 */
#include "game/mapobjects/taps/TapableState.h"

#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(TapableState, BaseState);

bool TapableState::HandleTap() {
    _owner->OnInteractionFinished(1);
    return true;
}

void TapableState::OnInteractionFinished(int) {
    Play(Sounds().Finish);
}

void TapableState::Jump() {
    Play(Sounds().Interaction);
}

}  // namespace Game::MapObjects
