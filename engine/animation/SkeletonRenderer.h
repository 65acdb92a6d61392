#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/render/Renderer.h"

namespace Engine {

class Clock;

// A skeleton in the world, standing on its object's origin. While it is disabled it raises no events, so that
// of the views of one figure only the one that is seen is heard; its time stands still unless an
// AnimatorComponent beside it moves it on.
class SkeletonRenderer final : public Renderer, public SkeletonPlayer {
public:
    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void Awake() override { Initialize(); }
    void Update() override;
    Rect GetWorldBounds() const override;

private:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

    const Clock* _clock = nullptr;
};

}  // namespace Engine
