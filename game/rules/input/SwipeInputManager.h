#pragma once

#include <unordered_map>

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "engine/container/Hooks.h"
#include "engine/platform/PlatformEvents.h"
#include "game/core/Forward.h"
#include "game/shared/InputSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::InputManager {

struct SwipeSettings {
    // Real seconds within which the finger has to be lifted.
    float SwipeTime = 0.5f;

    void Fields(Engine::FieldVisitor& visit);
};

// Tells of quick strokes to the side in the menu, while no window is open there.
class SwipeInputManager final : public Engine::ITickable {
public:
    SwipeInputManager(Engine::SignalBus& signalBus, const GameManager::GameManager& gameManager,
                      const UI::WindowManager& windowManager, const UI::MenuWindowManager& menuWindowManager,
                      const Engine::PlatformEvents& events, const Engine::UiInput& userInterface,
                      const Engine::Screen& screen, const Engine::Clock& clock,
                      const SwipeSettings& settings);
    void Tick() override;

private:
    struct SwipeState {
        double startTime;
        Engine::Vec2 startPosition;
    };

    // True if the others have to wait for the next frame.
    bool HandleTouch(const Engine::Touch& touch);
    bool Begin(const Engine::Touch& touch);
    void End(const SwipeState& state, Engine::Vec2 position);
    bool IsOnButton(Engine::Vec2 position) const;

    Engine::SignalBus& _signalBus;
    const GameManager::GameManager& _gameManager;
    const UI::WindowManager& _windowManager;
    const UI::MenuWindowManager& _menuWindowManager;
    const Engine::PlatformEvents& _events;
    const Engine::UiInput& _userInterface;
    const Engine::Screen& _screen;
    const Engine::Clock& _clock;
    const SwipeSettings& _settings;
    std::unordered_map<std::int64_t, SwipeState> _touchStates;
};

}  // namespace Game::Managers::InputManager
