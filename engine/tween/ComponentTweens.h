#pragma once

#include "engine/render/MaterialProperties.h"
#include "engine/tween/Tween.h"

namespace Engine {

class RectTransform;

// Tweens of whatever component offers the value: canvas groups, graphics, sprite renderers. The target is the
// component and the life its own.

template <class Component>
[[nodiscard]] Tween FadeTo(Component& component, float alpha, double seconds) {
    return ChangeTo(
        TweenProperty::Of(component, component.GetLifetime(), &Component::GetAlpha, &Component::SetAlpha),
        alpha, seconds);
}

template <class Component>
[[nodiscard]] Tween ColorTo(Component& component, Color color, double seconds) {
    return ChangeTo(
        TweenProperty::Of(component, component.GetLifetime(), &Component::GetColor, &Component::SetColor),
        color, seconds);
}

// A number among the component's own material parameters. These are a target beside the component.
[[nodiscard]] Tween MaterialTo(MaterialProperties& properties, const Lifetime& life,
                               MaterialProperty parameter, float value, double seconds);

template <class Component>
[[nodiscard]] Tween MaterialTo(Component& component, MaterialProperty parameter, float value,
                               double seconds) {
    return MaterialTo(component.GetProperties(), component.GetLifetime(), parameter, value, seconds);
}

// Of a rectangle in a canvas.
[[nodiscard]] Tween HeightTo(RectTransform& rectangle, float height, double seconds);

}  // namespace Engine
