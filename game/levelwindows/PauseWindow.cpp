/*
 * Wires the four buttons of the pause menu. The first closes the window, two flip the sound and
 * music settings directly, and the last opens one of two exit questions, chosen by whether leaving
 * now would cost a life. Opening and closing are left to StandardWindow.
 */
#include "game/levelwindows/PauseWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/core/GameAccessManager.h"
#include "game/core/audio/AudioSettings.h"
#include "game/core/flow/GameManager.h"
#include "game/levelwindows/ExitWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PauseWindow, StandardWindow);

void PauseWindow::Construct(GameWindowManager& windowManager,
                            Managers::AudioManager::AudioSettings& audioSettings,
                            const Managers::GameManager::GameManager& gameManager,
                            const Managers::GameAccessManager::GameAccessManager& gameAccessManager) {
    _audioSettings = &audioSettings;
    _gameManager = &gameManager;
    _gameAccessManager = &gameAccessManager;
    _windowManager = &windowManager;
    Register(windowManager);
    OnClick(_pauseButton.Get(), [this] { Close(); });
    OnClick(_soundButton.Get(), [this] { _audioSettings->ToggleSound(); });
    OnClick(_musicButton.Get(), [this] { _audioSettings->ToggleMusic(); });
    OnClick(_exitButton.Get(), [this] { OnExitButton(); });
}

// The hearts are only for whoever is about to lose one.
void PauseWindow::OnExitButton() {
    using Managers::GameAccessManager::EGameAccessType;
    // Before the first tap the level can still be left for nothing. So with access by lives,
    // PreGameplay leads to ExitSimpleWindow and Gameplay to ExitWindow; with any other access it
    // is ExitSimpleWindow in both states.
    const bool costsLife = _gameAccessManager->GetCurrentGameAccess() == EGameAccessType::Lifes &&
                           _gameManager->GetCurrentState() != Managers::GameManager::GameState::PreGameplay;
    costsLife ? _windowManager->Show<ExitWindow>() : _windowManager->Show<ExitSimpleWindow>();
}

void PauseWindow::Fields(Engine::FieldVisitor& visit) {
    visit("PauseButton", _pauseButton)("MusicButton", _musicButton)("SoundButton", _soundButton)("ExitButton",
                                                                                                 _exitButton);
}

}  // namespace Game::UI
