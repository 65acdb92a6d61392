#pragma once

#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

// Opens the pause window while a level is played. A tutorial can switch it off.
class UIGamePauseButton final : public Engine::Component {
public:
    void Construct(GameWindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                   Engine::SignalBus& signalBus);
    void Awake() override;

private:
    void OnButtonClick();
    void OnGamePauseButtonToggle(const UIGamePauseButtonToggleSignal& signal) { _enabled = signal.Enabled; }

    bool _enabled = true;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::SignalBus* _signalBus = nullptr;
    GameWindowManager* _windowManager = nullptr;
};

}  // namespace Game::UI
