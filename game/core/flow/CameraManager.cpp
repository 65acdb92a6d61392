/*
 * Zooms cameras and shakes the main one. CameraView notes the camera's size in Awake as the base
 * for every zoom, so Zoom has to come after it. MainCamera hands zooms on to its view and turns
 * CameraShakedSignal into a shake of the view's transform, with a countdown that Tick runs down.
 */
#include "game/core/flow/CameraManager.h"

#include "engine/render/Camera.h"
#include "engine/scene/Object.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"

namespace Game::Managers::CameraManager {

BRENNVALE_COMPONENT(CameraView, Engine::Component);

void CameraView::Construct(Engine::TweenRunner& tweens) {
    _tweens = &tweens;
}

void CameraView::Awake() {
    _camera = GetObject().Find<Engine::Camera>();
    _currentOrthoSize = _camera->GetSize();
}

// The value is a factor on the first size, so zooms do not add up: from a size of 5, Zoom(2) leads
// to 10 and Zoom(1) after it back to 5.
void CameraView::Zoom(float value, float seconds) {
    // Otherwise an earlier zoom still running would go on changing the size against this one.
    _tweens->KillAll(_camera);
    if (seconds <= 0) return _camera->SetSize(value * _currentOrthoSize);
    auto size = Engine::TweenProperty::Of(*_camera, _camera->GetLifetime(), &Engine::Camera::GetSize,
                                          &Engine::Camera::SetSize);
    _tweens->Play(Engine::ChangeTo(size, value * _currentOrthoSize, seconds));
}

MainCamera::MainCamera(CameraView& cameraView, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
                       const Engine::Clock& clock)
    : _cameraView(cameraView), _signalBus(signalBus), _tweens(tweens), _clock(clock) {}

void MainCamera::Initialize() {
    _signalBus.Subscribe<CameraShakedSignal>(this, &MainCamera::OnCameraShaked);
}

void MainCamera::OnCameraShaked(const CameraShakedSignal& signal) {
    if (_timeoutShake > 0) return;
    _timeoutShake = signal.Time;
    // The last shake may have a frame to go, and the next one ends where it begins.
    _tweens.CompleteAll(&_cameraView.GetTransform());
    _tweens.Play(Engine::ShakePosition(_cameraView.GetTransform(), {0, 0.1f, 0}, signal.Time));
}

void MainCamera::Tick() {
    // May end slightly below 0, which is why the checks ask for above 0 and not for equality.
    if (_timeoutShake > 0) _timeoutShake -= _clock.DeltaTime();
}

}  // namespace Game::Managers::CameraManager
