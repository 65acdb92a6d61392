#pragma once

#include <memory>

#include "engine/fields/Asset.h"
#include "engine/render/Drawable.h"
#include "engine/render/Material.h"
#include "engine/render/SpriteBatcher.h"
#include "engine/scene/Component.h"

namespace Engine {

class RenderPipeline;

// A component that is seen in the world: a picture, a skeleton, particles. What has the smaller z lies in
// front; at the same z the higher `order` does.
class Renderer : public Component, public Drawable {
public:
    void Construct(RenderPipeline& pipeline);
    void Fields(FieldVisitor& visit) override;
    void OnEnable() override;
    void OnDisable() override;

    Color GetColor() const { return _color; }
    void SetColor(Color color) { _color = color; }
    float GetAlpha() const { return _color.a; }
    void SetAlpha(float alpha) { _color.a = alpha; }

    // Null draws plainly.
    const Material* GetMaterial() const { return _material.Get(); }
    void SetMaterial(Asset<Material> material) { _material = std::move(material); }
    // Its own parameters, which win over the shared material's.
    MaterialProperties& GetProperties();

    // Which cameras show it.
    int GetLayer() const { return _layer; }
    void SetLayer(int layer) { _layer = layer; }
    void SetOrder(int order) { _order = order; }

    SortKey GetSortKey() const override;
    void Draw(SpriteBatcher& batcher) final;

protected:
    virtual void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) = 0;

private:
    RenderPipeline* _pipeline = nullptr;
    Color _color;
    Asset<Material> _material;
    std::unique_ptr<MaterialProperties> _properties;
    int _layer = 0;
    int _order = 0;
};

}  // namespace Engine
