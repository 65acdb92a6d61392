/*
 * Joins a component to the render pipeline while it is enabled, and hands its colour, material and
 * own parameters to the subclass's `DrawContent`. `Construct` has to come before `OnEnable`, which
 * uses the pipeline without a check.
 */
#include "engine/render/Renderer.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/render/RenderPipeline.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(Renderer, Component);

void Renderer::Construct(RenderPipeline& pipeline) {
    _pipeline = &pipeline;
}

void Renderer::Fields(FieldVisitor& visit) {
    visit("color", _color)("material", _material)("layer", _layer)("order", _order);
}

void Renderer::OnEnable() {
    _pipeline->Add(*this);
}

void Renderer::OnDisable() {
    _pipeline->Remove(*this);
}

MaterialProperties& Renderer::GetProperties() {
    // Made at the first request; until then `Draw` passes null, and a renderer without parameters
    // of its own costs no allocation.
    if (!_properties) _properties = std::make_unique<MaterialProperties>();
    return *_properties;
}

SortKey Renderer::GetSortKey() const {
    return {_layer, GetTransform().Z(), _order};
}

void Renderer::Draw(SpriteBatcher& batcher) {
    DrawContent(batcher, {_color, _material.Get(), _properties.get()});
}

}  // namespace Engine
