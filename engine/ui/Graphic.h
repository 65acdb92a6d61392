#pragma once

#include <memory>

#include "engine/fields/Asset.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteBatcher.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

// Something to see in a canvas: a picture, a text, a skeleton. What lies further down in the tree is drawn
// over what lies above it.
class Graphic : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;

    Role GetRole() const final { return Role::Graphic; }

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    float GetAlpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }

    // Multiplied with the colour; how buttons show their state.
    void SetTint(Color tint) { _tint = tint; }

    // Whether touches end here; also where nothing of it can be seen.
    bool TakesTouches() const { return _takesTouches; }
    void SetTakesTouches(bool takesTouches) { _takesTouches = takesTouches; }

    const Material* GetMaterial() const { return _material.Get(); }
    void SetMaterial(Asset<Material> material) { _material = std::move(material); }
    // Its own parameters, which win over the material's.
    MaterialProperties& GetProperties();

    // `alpha` is that of the groups around it.
    void Draw(SpriteBatcher& batcher, float alpha);
    // What it may draw on, in its own space.
    virtual Rect GetDrawnRect() const;

protected:
    virtual void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) = 0;

private:
    Color _color;
    Color _tint;
    bool _takesTouches = true;
    Asset<Material> _material;
    std::unique_ptr<MaterialProperties> _properties;
};

}  // namespace Engine
