/*
 * Registers the touch proxy as a component and gives a field visitor the two touch radii.
 */
#include "game/level/Input.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Level {

BRENNVALE_COMPONENT(InputProxy, Engine::Component);

void InputManagerSettings::Fields(Engine::FieldVisitor& visit) {
    visit("RaycastRadius", RaycastRadius)("RaycastDropRadius", RaycastDropRadius);
}

}  // namespace Game::Level
