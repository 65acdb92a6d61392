#pragma once

#include <memory>

#include "engine/base/Geometry.h"
#include "engine/render/Material.h"
#include "engine/render/Sprite.h"

namespace Engine {

class BackgroundWork;

struct DrawStyle {
    Color color;
    // None draws plainly.
    const Material* material = nullptr;
    // A renderer's own parameters, which win over the material's.
    const MaterialProperties* properties = nullptr;
};

enum class FillMethod {
    // From left to right, from bottom to top.
    Horizontal,
    Vertical,
    // Round the centre, clockwise from the top.
    Radial,
};

struct ImageFill {
    FillMethod method = FillMethod::Horizontal;
    // 0..1.
    float amount = 1;
    // From the other end, or counter-clockwise.
    bool reversed = false;
};

struct BatchStatistics {
    int drawCalls = 0;
    int vertices = 0;
};

// Draws everything the player sees. What is drawn one after the other with the same texture and a like
// material goes out in one call. Used between `Begin` and `End`, on the main thread, with the window's
// context current. Points are in the units of the current view, transformed by the placement given with each
// call.
class SpriteBatcher final {
public:
    SpriteBatcher();
    ~SpriteBatcher();

    // Starts a picture of `targetSize` pixels on whatever is the current target, and clears it.
    void Begin(Vec2 targetSize, Color clearColor);
    void End();

    // `visible` is the part of the world that fills `viewport`, given in 0..1 of the target.
    void SetView(const Rect& visible, const Rect& viewport = {{0, 0}, {1, 1}});
    const Rect& GetVisible() const;
    float GetPixelsPerUnit() const;

    // At its own size round its pivot.
    void DrawSprite(const Sprite& sprite, const Affine& placement, const DrawStyle& style);
    // Stretched over `rect`.
    void DrawImage(const Sprite& sprite, const Rect& rect, const Affine& placement, const DrawStyle& style);
    // Stretched over `rect`, with the frame kept at `borderScale` units a pixel.
    void DrawSliced(const Sprite& sprite, const Rect& rect, float borderScale, const Affine& placement,
                    const DrawStyle& style);
    void DrawFilled(const Sprite& sprite, const Rect& rect, const ImageFill& fill, const Affine& placement,
                    const DrawStyle& style);
    // One colour, no picture.
    void DrawRect(const Rect& rect, const Affine& placement, const DrawStyle& style);

    // Until `PopMask`, only what lies inside `rect` (in units of the view) and inside the masks around it is
    // drawn. Masks do not end a draw call.
    void PushMask(const Rect& rect);
    void PopMask();

    // The graphics memory was lost; everything in it is made anew.
    void RestoreGraphics();
    // So that a frame does not wait for large pictures: they are unpacked beside it and appear some frames
    // later.
    void LimitUploads(std::size_t bytesAFrame, BackgroundWork& background);
    // Pictures that have not been drawn for longest leave the graphics memory when it holds more than this.
    void LimitMemory(std::size_t bytes);
    // For how large a screen the pictures were made. One of half the size never shows them in full, and they
    // take a quarter of the memory there.
    void FitDetail(Vec2 madeFor);

    // Of the picture since `Begin`.
    const BatchStatistics& GetStatistics() const;

private:
    struct State;
    std::unique_ptr<State> _state;
};

}  // namespace Engine
