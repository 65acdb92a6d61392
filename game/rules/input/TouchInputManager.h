#pragma once

#include <unordered_map>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "engine/platform/PlatformEvents.h"
#include "game/core/Forward.h"
#include "game/level/Input.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::InputManager {

// Finds what lies under the player's fingers on the map and tells in signals what they do with it: taps, long
// presses, drags. Only while a level is played. At most one press or release is told in a frame; others wait.
class TouchInputManager final : public Level::IMapInput,
                                public Engine::IInitializable,
                                public Engine::ITickable {
public:
    TouchInputManager(Engine::SignalBus& signalBus, CameraManager::MainCamera& mainCamera,
                      GameManager::GameManager& gameManager, const Level::InputManagerSettings& settings,
                      const Engine::PlatformEvents& events, const Engine::UiInput& userInterface,
                      Engine::ColliderSpace& colliders, const Engine::Clock& clock);
    void Initialize() override;
    void Tick() override;

    bool IsPointerDown() const override;
    bool IsPointerOverUI() const override;
    Engine::Vec3 GetPointerPosition() const override;
    bool IsUnderUI(const Engine::Vec2& place) const override;
    bool IsUIBlocked() const override { return !_uiElements.empty(); }
    bool IsObjectAllowed(const Engine::Object* object) const override;
    Engine::Object* FindTapped(Engine::Vec2 position) const override;
    void SetFilters(const std::vector<Engine::Object*>& objects) override;

private:
    struct TouchState {
        Engine::Weak<Engine::Object> activeTarget;
        // Seconds on this target.
        float lifetime = 0;
        // The long press was told, or the finger holds a worker.
        bool overActivated = false;
        bool pressed = false;
        // Holds a worker, and lets go only when it is lifted.
        bool blocked = false;
        bool isBegan = false;
    };
    enum class First { Simple, Worker };

    void OnInputUIBlocked(const Level::InputUIBlockedSignal& signal);
    void OnInputUIUnblocked(const Level::InputUIUnblockedSignal& signal);
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);

    // The frontmost of the kind that goes first, if it may be touched. With simple objects first, whoever
    // takes no taps is looked through.
    Engine::Object* Raycast(Engine::Vec2 position, First first) const;
    Engine::Object* FindTapped(Engine::Object& pressed, Engine::Vec2 position) const;
    std::vector<Level::IInputProvider*> FindProviders(Engine::Vec2 point, float radius, First first) const;
    Engine::Vec2 ToWorld(Engine::Vec2 position) const;

    // Fingers that were lifted while nobody listened.
    void ForgetLifted();
    void HandleWaiting();
    bool Press(TouchState& state, Engine::Vec2 position);
    void Move(TouchState& state, Engine::Vec2 position);
    // False if it held nothing.
    bool Release(TouchState& state, Engine::Vec2 position);
    void CountLongPresses();

    Engine::SignalBus& _signalBus;
    CameraManager::MainCamera& _mainCamera;
    GameManager::GameManager& _gameManager;
    const Level::InputManagerSettings& _settings;
    const Engine::PlatformEvents& _events;
    const Engine::UiInput& _userInterface;
    Engine::ColliderSpace& _colliders;
    const Engine::Clock& _clock;

    std::unordered_map<std::int64_t, TouchState> _touchStates;
    // Presses and releases that were not told yet, in their order.
    std::vector<Engine::Touch> _waiting;
    // Parts of the user interface that block the map.
    std::vector<Level::IUIElement*> _uiElements;
    std::vector<Engine::Weak<Engine::Object>> _filters;
    float _delay = 0;
    // Nothing can be touched.
    bool _inputToggle = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::InputManager
