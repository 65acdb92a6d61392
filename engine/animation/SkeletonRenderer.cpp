/*
 * Joins a skeleton player to a scene object: Update moves it on by the clock's frame time, and
 * bounds and drawing share one transform and one scale, so that they agree.
 */
#include "engine/animation/SkeletonRenderer.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Transform.h"
#include "engine/time/Clock.h"

namespace Engine {

namespace {

// 100 pixels of a skeleton make one unit of the world.
constexpr float unitsPerPixel = 0.01f;

}  // namespace

BRENNVALE_COMPONENT(SkeletonRenderer, Renderer);

void SkeletonRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    VisitFields(visit);
}

void SkeletonRenderer::Update() {
    Advance(_clock->DeltaTime());
}

Rect SkeletonRenderer::GetWorldBounds() const {
    return GetTransform().World().Bounds(GetSkeletonBounds(unitsPerPixel));
}

void SkeletonRenderer::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    DrawSkeleton(batcher, GetTransform().World(), unitsPerPixel, style);
}

}  // namespace Engine
