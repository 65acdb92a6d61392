#include "game/levelwindows/PauseWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/core/audio/AudioSettings.h"
#include "game/levelwindows/ExitSimpleWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PauseWindow, StandardWindow);

void PauseWindow::Construct(GameWindowManager& windowManager,
                            Managers::AudioManager::AudioSettings& audioSettings) {
    _audioSettings = &audioSettings;
    _windowManager = &windowManager;
    Register(windowManager);
    OnClick(_pauseButton.Get(), [this] { Close(); });
    OnClick(_soundButton.Get(),
            [this] { _audioSettings->SetSoundEnabled(!_audioSettings->GetSoundEnabled()); });
    OnClick(_musicButton.Get(),
            [this] { _audioSettings->SetMusicEnabled(!_audioSettings->GetMusicEnabled()); });
    OnClick(_exitButton.Get(), [this] { _windowManager->Show<ExitSimpleWindow>(); });
}

void PauseWindow::Fields(Engine::FieldVisitor& visit) {
    visit("PauseButton", _pauseButton)("MusicButton", _musicButton)("SoundButton", _soundButton)("ExitButton",
                                                                                                 _exitButton);
}

}  // namespace Game::UI
