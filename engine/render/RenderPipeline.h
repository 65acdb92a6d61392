#pragma once

#include <cstdint>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/render/Drawable.h"

namespace Engine {

class Camera;

// Draws everything there is to see: the world through each camera, then the overlays. Cameras, drawables and
// overlays come and go by themselves while their objects are active. Bound once for the whole run.
class RenderPipeline final {
public:
    void Add(Camera& camera);
    void Remove(Camera& camera);
    void Add(Drawable& drawable);
    void Remove(Drawable& drawable);
    void Add(Overlay& overlay);
    void Remove(Overlay& overlay);

    // Between the batcher's `Begin` and `End`.
    void Draw(SpriteBatcher& batcher, Vec2 screenSize);

    // The camera that shows this layer, the frontmost if there are several; null if there is none.
    Camera* FindCamera(int layer) const;

private:
    struct Entry {
        Drawable* drawable;
        // Things at the same place keep the order in which they came.
        std::uint32_t arrival;
        SortKey key;
    };
    void SortDrawables();
    void DrawThrough(const Camera& camera, SpriteBatcher& batcher);

    std::vector<Camera*> _cameras;
    std::vector<Entry> _drawables;
    std::vector<Overlay*> _overlays;
    std::uint32_t _arrivals = 0;
};

}  // namespace Engine
