#pragma once

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"

namespace Game::UI {

// Dims the whole screen but for one or two openings, which are as large as each other.
class Hole final : public Engine::Component {
public:
    void Construct(const Managers::CameraManager::InterfaceCamera& interfaceCamera,
                   Engine::TweenRunner& tweens);
    void Awake() override;

    // In the world.
    void Show(Engine::Vec2 place, Engine::Vec2 radii) { Show(place, place, radii); }
    void Show(Engine::Vec2 first, Engine::Vec2 second, Engine::Vec2 radii);

private:
    const Managers::CameraManager::InterfaceCamera* _interfaceCamera = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    Engine::UiImage* _image = nullptr;
};

}  // namespace Game::UI
