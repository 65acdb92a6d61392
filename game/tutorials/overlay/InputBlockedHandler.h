#pragma once

#include <vector>

#include "engine/container/Hooks.h"
#include "game/level/Input.h"
#include "game/shared/Forward.h"
#include "game/tutorials/overlay/TutorialStep.h"

namespace Game::UI {

// Tells the map which touches a tutorial admits.
class InputBlockedHandler final : public Level::IUIElement, public Engine::IInitializable {
public:
    explicit InputBlockedHandler(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Initialize() override;

    // Where the step does not keep to its objects, fingers rest for a moment, so that nobody taps it away
    // unread.
    void SetFilterObjects(const std::vector<Engine::Object*>& objects, ETutorialState state);
    // Everything can be touched again.
    void SetFilterObjects();
    // Nothing on the map can be touched: there is more to read.
    void EnableBlocked() { _signalBus.Fire(Level::InputUIBlockedSignal{*this}); }
    void DisableBlocked() { _signalBus.Fire(Level::InputUIUnblockedSignal{*this}); }
    bool IsShowing() const override { return true; }

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    Engine::SignalBus& _signalBus;
};

}  // namespace Game::UI
