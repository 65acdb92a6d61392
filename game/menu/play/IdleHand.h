#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Shows a new player where to tap, if he has not touched the screen for a while.
class IdleHand final : public Engine::Component {
public:
    void Construct(const Engine::Clock& clock, const Engine::PlatformEvents& events,
                   const WindowManager& globalWindows, const MenuWindowManager& menuWindows);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;
    void Update() override;

private:
    const Engine::Clock* _clock = nullptr;
    const Engine::PlatformEvents* _events = nullptr;
    const WindowManager* _globalWindows = nullptr;
    const MenuWindowManager* _menuWindows = nullptr;
    Engine::Link<Engine::Object> _hand;
    // The last time that he touched the screen or looked at a window.
    double _lastBusy = 0;
};

}  // namespace Game::UI
