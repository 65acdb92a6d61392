#pragma once

#include <functional>
#include <vector>

#include "engine/render/Drawable.h"
#include "engine/render/Screen.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

class Camera;
class CanvasStack;
class Graphic;
class RenderPipeline;

enum class CanvasMode {
    // Over everything; the world units of what is in it are screen pixels.
    Overlay,
    // Fills what its camera sees, in the camera's world units.
    Camera,
    // Stands in the world like any other object, at its own size.
    World,
};

// Which side of the reference size fills the screen.
enum class CanvasFit {
    // Whichever leaves the whole reference size visible.
    Inside,
    Width,
    Height,
};

// The root of a piece of user interface: gives it its size and scale, lays it out, draws it, and knows what
// lies under a finger. A canvas inside another one only switches its part on and off. Layouts are brought up
// to date once a frame, and only where something changed.
class Canvas final : public UiComponent, public Drawable, public Overlay {
public:
    void Construct(CanvasStack& stack, RenderPipeline& pipeline, const Screen& screen);
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void LateUpdate() override;
    Role GetRole() const override { return Role::Canvas; }

    void SetSortOrder(int sortOrder) { _sortOrder = sortOrder; }
    bool IsBehind(const Canvas& other) const;
    // Inside another canvas.
    bool IsNested() const;

    // The screen's (or the view's) size in the units of this canvas.
    Vec2 GetSize();
    // The part without notches and rounded corners, in 0..1 of the size.
    Rect GetSafePart() const { return _screen->safePart; }

    // Everything in it gets its final place now.
    void UpdateLayout();

    Vec2 ToScreen(Vec2 world) const;
    Vec2 FromScreen(Vec2 pixel) const;
    // The frontmost graphic that takes a touch at this point of the canvas's world; null if there is none.
    Graphic* FindAt(Vec2 world);

    SortKey GetSortKey() const override;
    Rect GetWorldBounds() const override;
    void Draw(SpriteBatcher& batcher) override;
    int GetOverlayOrder() const override { return _sortOrder; }
    void DrawOverlay(SpriteBatcher& batcher, Vec2 screenSize) override;

private:
    friend class RectTransform;

    // What there is to draw, in order. A group or a mask holds the steps up to `end`.
    struct Step {
        Role role;
        UiComponent* part;
        std::size_t end;
    };
    void FitToView();
    // That shows its layer; null for an overlay.
    const Camera* GetCamera() const;
    Rect GetView() const;
    void Refresh();
    void CollectSteps(Object& object);
    void DrawSteps(SpriteBatcher& batcher, std::size_t first, std::size_t end, float alpha, const Rect& clip);
    Graphic* FindInSteps(std::size_t first, std::size_t end, Vec2 world) const;

    CanvasStack* _stack = nullptr;
    RenderPipeline* _pipeline = nullptr;
    const Screen* _screen = nullptr;
    CanvasMode _mode = CanvasMode::Overlay;
    CanvasFit _fit = CanvasFit::Inside;
    Vec2 _referenceSize{1080, 1920};
    int _layer = 0;
    int _sortOrder = 0;

    bool _isContentStale = true;
    std::vector<Step> _steps;
};

}  // namespace Engine
