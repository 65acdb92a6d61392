#pragma once

#include "game/windows/StandardWindow.h"

namespace Game::Managers::AudioManager {
class AudioSettings;
}
namespace Game::UI {

class GameWindowManager;

// The menu inside a level: go on or leave, and the switches for music and sound. It stays open below the
// window that asks whether the player really wants to leave.
class PauseWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, Managers::AudioManager::AudioSettings& audioSettings);
    void Fields(Engine::FieldVisitor& visit) override;

private:
    Managers::AudioManager::AudioSettings* _audioSettings = nullptr;
    GameWindowManager* _windowManager = nullptr;
    Engine::Link<Engine::Button> _pauseButton;
    Engine::Link<Engine::Button> _musicButton;
    Engine::Link<Engine::Button> _soundButton;
    Engine::Link<Engine::Button> _exitButton;
};

}  // namespace Game::UI
