#pragma once

#include <vector>

#include "engine/async/RoutineRunner.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "game/level/Input.h"

namespace Engine {
class Clock;
class ColliderSpace;
class SignalBus;
class UiInput;
}  // namespace Engine
namespace Game::Managers::AsyncManager {
class AsyncManager;
}
namespace Game::Managers::CameraManager {
class MainCamera;
}

namespace Drive {

// The player's finger in scenes made for tests: it knows places of the map instead of pixels, and what lies
// under it hears of clicks in the next frame. It hovers too: whatever it comes over is told, without a press.
class TestInputManager final : public Game::Level::IMapInput, public Engine::ITickable {
public:
    TestInputManager(Game::Managers::AsyncManager::AsyncManager& asyncManager, Engine::SignalBus& signalBus,
                     Game::Managers::CameraManager::MainCamera& mainCamera,
                     const Engine::UiInput& userInterface, Engine::ColliderSpace& colliders,
                     const Engine::Clock& clock);
    void Tick() override;

    Engine::Vec3 GetPointerPosition() const override { return _pointerPosition; }
    bool IsPointerDown() const override { return _isPointerDown; }
    bool IsPointerOverUI() const override { return false; }
    bool IsUnderUI(const Engine::Vec2&) const override { return false; }
    bool IsUIBlocked() const override { return false; }
    bool IsObjectAllowed(const Engine::Object* object) const override;
    Engine::Object* FindTapped(Engine::Vec2 position) const override;
    void SetFilters(const std::vector<Engine::Object*>& objects) override;

    // Pressed and released in one frame.
    void Click(const Engine::Vec3& position);
    // Held for so many seconds of the game.
    Engine::RoutineHandle Click(float length, const Engine::Vec3& position);

private:
    Engine::Routine Hold(float length, Engine::Vec3 position);
    void Hover(Engine::Object* object);

    Game::Managers::AsyncManager::AsyncManager& _asyncManager;
    Engine::SignalBus& _signalBus;
    Game::Managers::CameraManager::MainCamera& _mainCamera;
    const Engine::UiInput& _userInterface;
    Engine::ColliderSpace& _colliders;
    const Engine::Clock& _clock;

    Engine::Weak<Engine::Object> _hovered;
    bool _isPointerDown = false;
    bool _isPointerDownOneFrame = false;
    bool _isPointerUpOneFrame = false;
    Engine::Vec3 _pointerPosition{0, 0, 0};
    std::vector<Engine::Weak<Engine::Object>> _filters;
    Engine::Lifetime _lifetime;
};

}  // namespace Drive
