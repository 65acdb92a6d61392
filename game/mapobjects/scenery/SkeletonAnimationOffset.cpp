/*
 * Moves the current animation entry of the skeleton on the same object to a random time between
 * its start and end, once, at Start.
 */
#include "game/mapobjects/scenery/SkeletonAnimationOffset.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/base/Random.h"
#include "engine/scene/Object.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SkeletonAnimationOffset, Engine::Component);

void SkeletonAnimationOffset::Start() {
    auto* skeleton = GetObject().Find<Engine::SkeletonPlayer>();
    const auto entry = skeleton ? skeleton->GetCurrentEntry() : nullptr;
    if (entry) entry->SetTrackTime(_random->Between(entry->AnimationStart(), entry->AnimationEnd()));
}

}  // namespace Game::MapObjects
