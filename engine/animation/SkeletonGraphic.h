#pragma once

#include "engine/animation/SkeletonPlayer.h"
#include "engine/ui/Graphic.h"

namespace Engine {

class Clock;

// A skeleton in a canvas, standing on its pivot. One pixel of the art is one unit of the canvas. It plays on
// while the game is paused, as all of the interface does.
class SkeletonGraphic final : public Graphic, public SkeletonPlayer {
public:
    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void Awake() override { Initialize(); }
    void Update() override;
    Rect GetDrawnRect() const override;

protected:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

private:
    const Clock* _clock = nullptr;
};

}  // namespace Engine
