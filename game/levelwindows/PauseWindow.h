#pragma once

#include "game/core/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// The menu inside a level: go on or leave, and the switches for music and sound. It stays open below the
// window that asks whether the player really wants to leave.
class PauseWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::AudioManager::AudioSettings& audioSettings,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::GameAccessManager::GameAccessManager& gameAccessManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnExitButton();

    Managers::AudioManager::AudioSettings* _audioSettings = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::GameAccessManager::GameAccessManager* _gameAccessManager = nullptr;
    GameWindowManager* _windowManager = nullptr;
    Engine::Link<Engine::Button> _pauseButton;
    Engine::Link<Engine::Button> _musicButton;
    Engine::Link<Engine::Button> _soundButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
