/*
 * Moves a highlight across sprites or UI images by changing their material properties frame by
 * frame. FindShining picks the pictures whose material has a highlight texture, and Initialize
 * sets their starting values. Run then drives Shine until the way is covered. Sprites are
 * initialized by their animation, whereas images need UIShaderHighlightInitialize beforehand.
 */
#include "game/shared/helpers/Extensions.h"

#include <cmath>
#include <vector>

#include "engine/base/Weak.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "engine/ui/UiImage.h"

namespace Game::Extensions {
namespace {

using Engine::MaterialProperty;

// The way of the light, of which it has gone a part of 0..1.
struct Sweep {
    // 1 takes a second, 0.6 takes 1 / 0.6, or five thirds.
    float partPerSecond;
    float strength;
    // Where U ends; it starts from 0.
    float u;
    float vFrom, vTo;
};

template <class T>
std::vector<Engine::Weak<T>> FindShining(const Engine::Component& component) {
    // Weak, because a picture may be destroyed while the routine is still waiting for frames.
    std::vector<Engine::Weak<T>> found;
    for (T* shown : component.GetObject().FindAll<T>(false)) {
        const auto* material = shown->GetMaterial();
        if (material && material->HasProperty(MaterialProperty::HighlightTexture)) found.emplace_back(*shown);
    }
    return found;
}

void Initialize(Engine::MaterialProperties& properties) {
    properties.SetVector(MaterialProperty::SpriteBounds, {});
    properties.SetFloat(MaterialProperty::HighlightVisibility, 0);
    properties.SetFloat(MaterialProperty::HighlightU, 0);
}

void Shine(Engine::MaterialProperties& properties, const Sweep& sweep, float part) {
    // Rises from 0 to full strength at the middle and falls back: a part of 0.25 or 0.75 gives
    // half the strength.
    const float visibility = (1 - 2 * std::abs(part - 0.5f)) * sweep.strength;
    properties.SetFloat(MaterialProperty::HighlightVisibility, visibility);
    properties.SetFloat(MaterialProperty::HighlightU, sweep.u * part);
    properties.SetFloat(MaterialProperty::HighlightV, std::lerp(sweep.vFrom, sweep.vTo, part));
}

// Takes the pictures and the sweep by value, since the coroutine outlives the call that made it.
// The clock is only referred to and must last until the end.
template <class T>
Engine::Routine Run(std::vector<Engine::Weak<T>> shining, const Engine::Clock& clock, Sweep sweep) {
    co_await Engine::NextFrame();
    // The step is taken after the wait, so it uses the time of the new frame. While that time is 0
    // the light stands still.
    for (float part = 0; part < 1; part += sweep.partPerSecond * static_cast<float>(clock.DeltaTime())) {
        for (auto& shown : shining) {
            if (shown) Shine(shown->GetProperties(), sweep, part);
        }
        co_await Engine::NextFrame();
    }
    // The last part shown lies below 1 and may leave some light, so it is put out here.
    for (auto& shown : shining) {
        if (shown) shown->GetProperties().SetFloat(MaterialProperty::HighlightVisibility, 0);
    }
}

}  // namespace

Engine::Routine AnimateShaderHighlight(const Engine::Component& component, const Engine::Clock& clock,
                                       float multiplier) {
    auto shining = FindShining<Engine::SpriteRenderer>(component);
    // Happens at the call itself, before the routine runs, because this function is no coroutine.
    for (auto& sprite : shining) Initialize(sprite->GetProperties());
    // With a multiplier of 2 the strength is 2, U runs from 0 to -0.4 and V from -1 to 1.
    return Run(std::move(shining), clock,
               {1, multiplier, -0.2f * multiplier, -0.5f * multiplier, 0.5f * multiplier});
}

void UIShaderHighlightInitialize(const Engine::Component& component) {
    for (auto& image : FindShining<Engine::UiImage>(component)) Initialize(image->GetProperties());
}

Engine::Routine AnimateUIShaderHighlight(const Engine::Component& component, const Engine::Clock& clock) {
    return Run(FindShining<Engine::UiImage>(component), clock, {0.6f, 1, -0.4f, -0.5f, 0.7f});
}

}  // namespace Game::Extensions
