#pragma once

#include "engine/render/Screen.h"
#include "engine/scene/Component.h"

namespace Engine {

class RenderPipeline;

// Shows a part of the world on the screen, without perspective, centred on its object.
class Camera final : public Component {
public:
    void Construct(RenderPipeline& pipeline, const Screen& screen);
    void Fields(FieldVisitor& visit) override;
    void OnEnable() override;
    void OnDisable() override;

    // Half the height of what it shows, in units, on a screen of `narrowestAspect` or wider. Narrower screens
    // show the same width and more height.
    float GetSize() const { return _size; }
    void SetSize(float size) { _size = size; }

    // Higher is drawn later, over the others.
    int GetOrder() const { return _order; }
    bool Shows(int layer) const { return layer >= _firstLayer && layer <= _lastLayer; }
    // In 0..1 of the screen.
    const Rect& GetViewport() const { return _viewport; }
    // What it shows of the world.
    Rect GetView() const;

    // Parts of the view, 0..1.
    Vec2 ToViewport(Vec2 world) const;
    Vec2 FromViewport(Vec2 part) const;
    // Pixels of the screen.
    Vec2 ToScreen(Vec2 world) const;
    Vec2 FromScreen(Vec2 pixel) const;

private:
    RenderPipeline* _pipeline = nullptr;
    const Screen* _screen = nullptr;
    float _size = 9.6f;
    float _narrowestAspect = 9.0f / 16;
    int _order = 0;
    int _firstLayer = -1000;
    int _lastLayer = 1000;
    Rect _viewport{{0, 0}, {1, 1}};
};

}  // namespace Engine
