/*
 * Shows a skeleton as an element of a canvas: Update moves the playback on by the clock's step,
 * and drawing and bounds both count one unit per pixel, so they agree.
 */
#include "engine/animation/SkeletonGraphic.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Transform.h"
#include "engine/time/Clock.h"

namespace Engine {

BRENNVALE_COMPONENT(SkeletonGraphic, Graphic);

void SkeletonGraphic::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    VisitFields(visit);
}

void SkeletonGraphic::Update() {
    Advance(_clock->DeltaTime());
}

Rect SkeletonGraphic::GetDrawnRect() const {
    return GetSkeletonBounds(1);
}

void SkeletonGraphic::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    DrawSkeleton(batcher, GetTransform().World(), 1, style);
}

}  // namespace Engine
