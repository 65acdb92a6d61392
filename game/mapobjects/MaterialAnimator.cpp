/*
 * Plays light effects on the pictures of a map object by tweening properties of their renderers.
 * Each picture remembers its running tween and whether that is the endless flashing, and a new
 * effect starts only where nothing runs. Effects are built by plain functions from LightTo, which
 * is also offered to other code. Stopping ends the endless flashing alone and lets short effects
 * finish.
 */
#include "game/mapobjects/MaterialAnimator.h"

#include <stdexcept>

#include "engine/render/Material.h"
#include "engine/render/Renderer.h"
#include "engine/scene/Object.h"
#include "engine/tween/TweenRunner.h"

namespace Game::MapObjects {

using Engine::MaterialProperty;
using Engine::Renderer;
using Engine::Sequence;

// The tween reads its start value through the getter, so it continues from what is set at that
// time. The lambdas hold the renderer's properties by reference, which is why the renderer's
// lifetime token goes along with them.
Engine::Tween LightTo(Renderer& renderer, MaterialProperty property, float value, double seconds) {
    auto& properties = renderer.GetProperties();
    auto tweened = Engine::TweenProperty::Of(
        {&properties, renderer.GetLifetime().GetToken()},
        [&properties, property] { return properties.GetFloat(property); },
        [&properties, property](float now) { properties.SetFloat(property, now); });
    return Engine::ChangeTo(std::move(tweened), value, seconds);
}

namespace {

Sequence Highlight(Renderer& renderer) {
    auto bounds = renderer.GetWorldBounds();
    auto& properties = renderer.GetProperties();
    auto size = bounds.Size();
    // Guards the divisions below: a picture without width or height keeps its former SpriteBounds.
    // With min.x = 2 and a width of 4 the first component is 0.5.
    if (size.x > 0 && size.y > 0) {
        properties.SetVector(MaterialProperty::SpriteBounds,
                             {bounds.min.x / size.x, bounds.min.y / size.y, size.x, size.y});
    }
    // The tweens give only end values, so the start is set here. Otherwise a second highlight
    // would begin where the last one ended, at -0.2 and -0.5, and the band would not move.
    properties.SetFloat(MaterialProperty::HighlightU, 0);
    properties.SetFloat(MaterialProperty::HighlightV, 0.5f);
    properties.SetFloat(MaterialProperty::Flash, 0);

    Sequence sequence(renderer.GetLifetime().GetToken());
    // Visibility and flash rise in the first half second and fall in the second, while U and V
    // move through the whole second.
    sequence.Insert(0, LightTo(renderer, MaterialProperty::HighlightVisibility, 0.7f, 0.5))
        .Insert(0.5, LightTo(renderer, MaterialProperty::HighlightVisibility, 0, 0.5))
        .Insert(0, LightTo(renderer, MaterialProperty::HighlightU, -0.2f, 1))
        .Insert(0, LightTo(renderer, MaterialProperty::HighlightV, -0.5f, 1))
        .Insert(0, LightTo(renderer, MaterialProperty::Flash, 0.15f, 0.5))
        .Insert(0.5, LightTo(renderer, MaterialProperty::Flash, 0, 0.5));
    return sequence;
}

// The time counts for one direction: 0.15 seconds up and as many down make a punch of 0.3 seconds.
Sequence Flash(Renderer& renderer, float strength, double seconds) {
    Sequence sequence(renderer.GetLifetime().GetToken());
    sequence.Append(LightTo(renderer, MaterialProperty::Flash, strength, seconds))
        .Append(LightTo(renderer, MaterialProperty::Flash, 0, seconds));
    return sequence;
}

}  // namespace

MaterialAnimator::MaterialAnimator(const Renderers& renderers, Engine::TweenRunner& tweens)
    : _tweens(tweens) {
    // One material is shared by all pictures of this object that came without their own. What
    // differs between them lies in the properties of each renderer.
    const Engine::Asset<Engine::Material> interactive(std::make_shared<Engine::Material>(
        Engine::Material{.shader = Engine::Shader::Interactive, .properties = {}}));
    for (auto* renderer : renderers) {
        if (!renderer->GetMaterial()) renderer->SetMaterial(interactive);
        if (!renderer->GetMaterial()->HasProperty(MaterialProperty::Flash)) {
            throw std::logic_error("Some of interactable materials " + renderer->GetObject().Path() +
                                   " hasn't _Flash property. Are you sure you used right shader?");
        }
        _pictures.push_back({renderer, {}});
    }
}

void MaterialAnimator::PlayOnFree(Sequence (*make)(Renderer&), bool isFlashing) {
    for (auto& picture : _pictures) {
        // The flag is left alone as well, since it describes the tween that is still running.
        if (picture.running.IsRunning()) continue;
        picture.running = _tweens.Play(make(*picture.renderer));
        picture.isFlashing = isFlashing;
    }
}

void MaterialAnimator::PunchHighlight() {
    PlayOnFree(&Highlight, false);
}

void MaterialAnimator::PunchFlash() {
    PlayOnFree([](Renderer& renderer) { return Flash(renderer, 0.7f, 0.15); }, false);
}

void MaterialAnimator::StartFlashing() {
    PlayOnFree(
        [](Renderer& renderer) {
            // One round lasts a second, half up and half down, and ends at 0, so the loop repeats
            // without a jump.
            auto sequence = Flash(renderer, 0.35f, 0.5);
            sequence.Loops(Engine::Tween::endless);
            return sequence;
        },
        true);
}

void MaterialAnimator::StopFlashing() {
    for (auto& picture : _pictures) {
        // Only the endless tween is killed. A punch or highlight has isFlashing false and runs to
        // its end.
        if (picture.isFlashing) picture.running.Kill();
        picture.isFlashing = false;
        // A loop killed halfway would leave the picture partly lit. A running effect is spared,
        // because it brings Flash back to 0 by itself.
        if (!picture.running.IsRunning())
            picture.renderer->GetProperties().SetFloat(MaterialProperty::Flash, 0);
    }
}

void MaterialAnimator::SetAlpha(float alpha) {
    // Sets the whole colour, so any tint in the Color property is replaced by white.
    for (auto& picture : _pictures)
        picture.renderer->GetProperties().SetColor(MaterialProperty::Color, {1, 1, 1, alpha});
}

}  // namespace Game::MapObjects
