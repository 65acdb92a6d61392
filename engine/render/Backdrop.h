#pragma once

#include <vector>

#include "engine/base/Geometry.h"
#include "engine/render/Material.h"

namespace Engine {

struct BatchVertex;

// The farthest part of the picture, as long as it stays the same: kept in a buffer, so that the many layers
// of a landscape are drawn once and not every frame. It finds out by itself how far that part reaches.
// Internal to the batcher.
class Backdrop final {
public:
    // In quads from the back to the front.
    struct Plan {
        // Are there when the kept picture is shown.
        int kept = 0;
        // Worth keeping once they are drawn; 0 for none.
        int worthKeeping = 0;
    };
    // What tells apart two frames whose vertices are the same.
    struct Stretch {
        int firstQuad = 0;
        const void* texture = nullptr;
        BlendMode blend = BlendMode::Normal;
        // As the renderer's.
        Vec4 view{0, 0, 0, 0};
        Rect viewport;

        friend bool operator==(const Stretch&, const Stretch&) = default;
    };

    // For each whole frame, before it is drawn. `vertices` are four for each quad.
    Plan Compare(const BatchVertex* vertices, int quads, const std::vector<Stretch>& stretches,
                 Vec2 screenSize);

    // The pixels of the current target.
    void Keep(int quads);
    void Show() const;
    // Pictures changed, or the target did.
    void Forget();
    // After the graphics context went.
    void ForgetGraphics();
    void FreeGraphics();

private:
    int CountSame(const BatchVertex* vertices, int quads, const std::vector<Stretch>& stretches) const;
    void Copy(unsigned from, unsigned to) const;

    std::vector<BatchVertex> _lastVertices;
    std::vector<Stretch> _lastStretches;
    int _kept = 0;
    // What stayed the same in all frames since the last decision.
    int _steady = 0;
    int _frames = 0;
    Vec2 _size{0, 0};
    unsigned _buffer = 0;
    unsigned _pixels = 0;
};

}  // namespace Engine
