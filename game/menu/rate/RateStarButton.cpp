/*
 * Lights and darkens a star by switching just its active image on and off; the button itself is
 * left as it is.
 */
#include "game/menu/rate/RateStarButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {

BRENNVALE_COMPONENT(RateStarButton, Engine::Component);

void RateStarButton::Fields(Engine::FieldVisitor& visit) {
    visit("StarButton", _starButton)("ActiveImage", _activeImage);
}

void RateStarButton::Activate() {
    _activeImage->SetEnabled(true);
}

void RateStarButton::Deactivate() {
    _activeImage->SetEnabled(false);
}

}  // namespace Game::UI
