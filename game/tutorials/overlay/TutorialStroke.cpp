/*
 * Sizes a pooled ring to its target and switches it between its dotted and solid looks.
 */
#include "game/tutorials/overlay/TutorialStroke.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Game::UI {

BRENNVALE_COMPONENT(TutorialStroke, Engine::Component);
BRENNVALE_COMPONENT(TutorialTimebar, Engine::Component);

namespace {
// Of the ring at its own size.
constexpr float ownRadius = 2;
}  // namespace

void TutorialStroke::Fields(Engine::FieldVisitor& visit) {
    visit("Dotted", _dotted)("Solid", _solid);
}

// A radius of 1.6 gives a scale of 0.8. The ring may come back from the pool solid, so it is made
// dotted again.
void TutorialStroke::Spawned(const Engine::Vec3& place, float radius) {
    GetTransform().SetPosition2D(place);
    GetTransform().SetLocalScale(Engine::Vec2(radius / ownRadius));
    SetSolid(false);
}

void TutorialStroke::SetSolid(bool isSolid) {
    _solid->SetActive(isSolid);
    _dotted->SetActive(!isSolid);
}

}  // namespace Game::UI
