/*
 * Darkens the screen around two equal openings by setting the properties of an image's material.
 * Show converts places and radii from the world to the viewport, writes them and fades the
 * darkness in from nothing. With a single place, both openings lie on top of each other.
 */
#include "game/tutorials/overlay/Hole.h"

#include "engine/render/Camera.h"
#include "engine/scene/Object.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/CameraManager.h"

namespace Game::UI {

using Engine::MaterialProperty;

BRENNVALE_COMPONENT(Hole, Engine::Component);

namespace {
constexpr float darkness = 0.4f;
constexpr double fadeSeconds = 0.5;
}  // namespace

void Hole::Construct(const Managers::CameraManager::InterfaceCamera& interfaceCamera,
                     Engine::TweenRunner& tweens) {
    _interfaceCamera = &interfaceCamera;
    _tweens = &tweens;
}

void Hole::Awake() {
    // Show writes to this image without a test, so the component needs a UiImage on its object.
    _image = GetObject().Find<Engine::UiImage>();
}

void Hole::Show(Engine::Vec2 first, Engine::Vec2 second, Engine::Vec2 radii) {
    const auto& camera = _interfaceCamera->GetView().GetViewCamera();
    const auto one = camera.ToViewport(first), two = camera.ToViewport(second);
    // Radii are lengths, not places: subtracting the converted origin removes the camera's offset.
    // If 0 maps to 0.5 and 2 to 0.7, the width is 0.2.
    const auto size = camera.ToViewport(radii) - camera.ToViewport({0, 0});
    auto& properties = _image->GetProperties();
    // Ends a fade left from an earlier call, so that two do not drive the same alpha.
    _tweens->KillAll(&properties);
    // Both x come first, then both y.
    properties.SetVector(MaterialProperty::Hole1, {one.x, two.x, one.y, two.y});
    properties.SetFloat(MaterialProperty::Width, std::abs(size.x));
    properties.SetFloat(MaterialProperty::Height, std::abs(size.y));
    properties.SetFloat(MaterialProperty::Alpha, 0);
    _tweens->Play(MaterialTo(*_image, MaterialProperty::Alpha, darkness, fadeSeconds));
}

}  // namespace Game::UI
