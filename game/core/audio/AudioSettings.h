#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::AudioManager {

// How the switches stand, after each change and once at the start.
struct AudioSettingsUpdatedSignal {
    bool SoundFlag = true;
    bool MusicFlag = true;
};

// The player's switches for sound and music, kept in the save.
class AudioSettings final : public Engine::IInitializable {
public:
    AudioSettings(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus)
        : _saveManager(saveManager), _signalBus(signalBus) {}

    void Initialize() override;

    bool GetSoundEnabled() const { return _isSoundEnabled; }
    bool GetMusicEnabled() const { return _isMusicEnabled; }
    void SetSoundEnabled(bool isEnabled);
    void SetMusicEnabled(bool isEnabled);
    void ToggleSound() { SetSoundEnabled(!_isSoundEnabled); }
    void ToggleMusic() { SetMusicEnabled(!_isMusicEnabled); }

private:
    void Load();
    void SaveAndAnnounce();
    void Announce();

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    bool _isSoundEnabled = true;
    bool _isMusicEnabled = true;
};

}  // namespace Game::Managers::AudioManager
