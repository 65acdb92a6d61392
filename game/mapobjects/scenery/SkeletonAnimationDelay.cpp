/*
 * Puts off the current animation entry by the set delay plus a random 0.05 to 0.15, so that equal
 * delays still differ.
 */
#include "game/mapobjects/scenery/SkeletonAnimationDelay.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SkeletonAnimationDelay, Engine::Component);

void SkeletonAnimationDelay::Fields(Engine::FieldVisitor& visit) {
    visit("Delay", _delay);
}

void SkeletonAnimationDelay::Start() {
    auto* skeleton = GetObject().Find<Engine::SkeletonPlayer>();
    const auto entry = skeleton ? skeleton->GetCurrentEntry() : nullptr;
    // Without a skeleton or a current entry nothing happens. A delay of 0.5 becomes 0.55 to 0.65.
    if (entry) entry->SetDelay(_delay + _random->Between(0.05f, 0.15f));
}

}  // namespace Game::MapObjects
