/*
 * Works out which rectangle of the world a camera covers and converts points between world, view
 * and pixels. GetView is computed anew from the object's transform and the screen size at each
 * call, and the conversions build on it. Construct has to come before OnEnable and GetView, which
 * follow its pointers unchecked.
 */
#include "engine/render/Camera.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/RenderPipeline.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(Camera, Component);

void Camera::Construct(RenderPipeline& pipeline, const Screen& screen) {
    _pipeline = &pipeline;
    _screen = &screen;
}

void Camera::Fields(FieldVisitor& visit) {
    visit("size", _size)("narrowestAspect", _narrowestAspect)("order", _order);
    visit("firstLayer", _firstLayer)("lastLayer", _lastLayer);
    visit("viewportMin", _viewport.min)("viewportMax", _viewport.max);
    visit.Check(_size > 0, "size", "has to be above 0");
    visit.Check(_narrowestAspect > 0, "narrowestAspect", "has to be above 0");
}

void Camera::OnEnable() {
    _pipeline->Add(*this);
}

void Camera::OnDisable() {
    _pipeline->Remove(*this);
}

Rect Camera::GetView() const {
    // At least one pixel each way, so the aspect never divides by zero.
    const Vec2 pixels = glm::max(_viewport.Size() * _screen->size, Vec2(1));
    const float aspect = pixels.x / pixels.y;
    // At an aspect of 0.45 with a narrowest of 0.5625 the factor is 1.25: size 9.6 gives a half
    // height of 12 and a half width of 5.4, as wide as at 0.5625.
    const float halfHeight = _size * std::max(1.0f, _narrowestAspect / aspect);
    const Vec2 half{halfHeight * aspect, halfHeight};
    const Vec2 center = GetTransform().World().origin;
    return {center - half, center + half};
}

Vec2 Camera::ToViewport(Vec2 world) const {
    const Rect view = GetView();
    return (world - view.min) / view.Size();
}

Vec2 Camera::FromViewport(Vec2 part) const {
    const Rect view = GetView();
    return view.min + part * view.Size();
}

Vec2 Camera::ToScreen(Vec2 world) const {
    return (_viewport.min + ToViewport(world) * _viewport.Size()) * _screen->size;
}

Vec2 Camera::FromScreen(Vec2 pixel) const {
    return FromViewport((pixel / _screen->size - _viewport.min) / _viewport.Size());
}

}  // namespace Engine
