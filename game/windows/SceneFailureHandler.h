#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/shared/SceneSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::SceneManager {

// A scene did not come: leads the player back to the menu and tells him there, so that the screen never stays
// black.
class SceneFailureHandler final : public Engine::IInitializable {
public:
    SceneFailureHandler(Engine::SignalBus& signalBus, GameManager::GameManager& gameManager,
                        FadeManager::FadeManager& fadeManager, UI::WindowManager& windowManager);
    void Initialize() override;

private:
    void OnSceneFailed();
    void OnSceneLoaded();
    void ShowError();

    Engine::SignalBus& _signalBus;
    GameManager::GameManager& _gameManager;
    FadeManager::FadeManager& _fadeManager;
    UI::WindowManager& _windowManager;
    bool _hasToTell = false;
};

}  // namespace Game::Managers::SceneManager
