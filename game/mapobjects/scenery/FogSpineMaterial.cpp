/*
 * Gives the renderers on an object and its children tinted copies of their materials, once, when
 * the object awakes. It does nothing unless the fog flag is set.
 */
#include "game/mapobjects/scenery/FogSpineMaterial.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/Object.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(FogSpineMaterial, Engine::Component);

using Engine::MaterialProperty;

void FogSpineMaterial::Fields(Engine::FieldVisitor& visit) {
    visit("IsFog", _isFog)("TintColor", _tintColor);
}

void FogSpineMaterial::Awake() {
    if (!_isFog) return;
    for (auto* renderer : GetObject().FindAll<Engine::Renderer>(true)) {
        const auto* shared = renderer->GetMaterial();
        const bool canBeHazy = shared && shared->HasProperty(MaterialProperty::Color) &&
                               shared->HasProperty(MaterialProperty::EnableFogColor);
        // Particle systems keep their material even if it has both properties.
        if (!canBeHazy || dynamic_cast<Engine::ParticleSystem*>(renderer)) continue;
        // The tint goes into a copy, because changing the shared material would also colour other
        // renderers that use it.
        auto hazy = std::make_shared<Engine::Material>(*shared);
        hazy->properties.SetColor(MaterialProperty::Color, _tintColor);
        hazy->properties.SetFloat(MaterialProperty::EnableFogColor, 1);
        renderer->SetMaterial(Engine::Asset<Engine::Material>(std::move(hazy)));
    }
}

}  // namespace Game::MapObjects
