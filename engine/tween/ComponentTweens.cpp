/*
 * Builds tweens of a material number and of a rectangle's height, each from a property tied to the
 * owner's life.
 */
#include "engine/tween/ComponentTweens.h"

#include "engine/ui/RectTransform.h"

namespace Engine {
namespace {

TweenProperty Size(RectTransform& rectangle) {
    return TweenProperty::Of(rectangle, rectangle.GetLifetime(), &RectTransform::GetSize,
                             &RectTransform::SetSize);
}

}  // namespace

Tween MaterialTo(MaterialProperties& properties, const Lifetime& life, MaterialProperty parameter,
                 float value, double seconds) {
    // Both functions hold a reference, so the properties must stay in place for as long as that
    // life lasts.
    auto property = TweenProperty::Of(
        {&properties, life.GetToken()}, [&properties, parameter] { return properties.GetFloat(parameter); },
        [&properties, parameter](float next) { properties.SetFloat(parameter, next); });
    return ChangeTo(std::move(property), value, seconds);
}

Tween HeightTo(RectTransform& rectangle, float height, double seconds) {
    // Part 1 is y; the width is read afresh and written back with each step.
    return ChangeTo(Size(rectangle).Part(1), height, seconds);
}

}  // namespace Engine
