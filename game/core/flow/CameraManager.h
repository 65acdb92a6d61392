#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/time/Clock.h"

namespace Engine {
class Camera;
}

namespace Game::Managers::CameraManager {

struct CameraShakedSignal {
    // Seconds.
    float Time = 0;
};

// Zooms one camera, as a part of what it showed at first.
class CameraView final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens);
    void Awake() override;
    void Zoom(float value, float seconds);
    Engine::Camera& GetViewCamera() const { return *_camera; }

private:
    Engine::TweenRunner* _tweens = nullptr;
    Engine::Camera* _camera = nullptr;
    float _currentOrthoSize = 0;
};

// Shows the level. A shake that comes while another one runs is left out.
class MainCamera final : public Engine::IInitializable, public Engine::ITickable {
public:
    MainCamera(CameraView& cameraView, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
               const Engine::Clock& clock);
    void Initialize() override;
    void Tick() override;

    void Zoom(float value, float seconds) { _cameraView.Zoom(value, seconds); }
    Engine::Camera& GetView() const { return _cameraView.GetViewCamera(); }

private:
    void OnCameraShaked(const CameraShakedSignal& signal);

    CameraView& _cameraView;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    const Engine::Clock& _clock;
    float _timeoutShake = 0;
};

// Shows the level's user interface.
class InterfaceCamera final {
public:
    explicit InterfaceCamera(CameraView& cameraView) : _cameraView(cameraView) {}
    CameraView& GetView() const { return _cameraView; }

private:
    CameraView& _cameraView;
};

}  // namespace Game::Managers::CameraManager
