#include "tests/drive/TestInputManager.h"

#include "engine/render/Camera.h"
#include "engine/scene/World.h"
#include "game/core/flow/CameraManager.h"
#include "tests/drive/Session.h"

namespace Drive {

void TestInputManager::Click(Engine::Vec2 position) {
    auto& application = _session.GetApplication();
    auto& root = application.Services().Resolve<Engine::World>().RootContainer();
    const auto& camera = root.Resolve<Game::Managers::CameraManager::MainCamera>();
    const Engine::Vec2 pixel = camera.GetView().ToScreen(position);
    _session.Tap({pixel.x, application.GetWindow().GetSize().y - pixel.y});
}

}  // namespace Drive
