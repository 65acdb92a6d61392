#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::Managers::AudioManager {
class AudioSettings;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::UI {

class GameWindowManager;

// The menu inside a level: go on or leave, and the switches for music and sound.
class PauseWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::AudioManager::AudioSettings& audioSettings,
                   Managers::GameManager::GameManager& gameManager);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Managers::AudioManager::AudioSettings* _audioSettings = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::Link<Engine::Button> _pauseButton;
    Engine::Link<Engine::Button> _musicButton;
    Engine::Link<Engine::Button> _soundButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
