/*
 * Holds the two switches in memory, writes each change to the active storage, asks for a save and
 * then fires a signal with both. Initialize loads them once, and they are loaded again whenever
 * the profile is replaced.
 */
#include "game/core/audio/AudioSettings.h"

#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::AudioManager {

void AudioSettings::Initialize() {
    Load();
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &AudioSettings::Load);
}

void AudioSettings::Load() {
    // Without an active storage the switches stay as they were, at first both on. The signal goes
    // out either way.
    if (auto* storage = _saveManager.GetActiveStorage()) {
        _isSoundEnabled = storage->GetSoundEnabled();
        _isMusicEnabled = storage->GetMusicEnabled();
    }
    Announce();
}

void AudioSettings::SetSoundEnabled(bool isEnabled) {
    _isSoundEnabled = isEnabled;
    _saveManager.GetActiveStorage()->SetSoundEnabled(isEnabled);
    SaveAndAnnounce();
}

void AudioSettings::SetMusicEnabled(bool isEnabled) {
    _isMusicEnabled = isEnabled;
    _saveManager.GetActiveStorage()->SetMusicEnabled(isEnabled);
    SaveAndAnnounce();
}

void AudioSettings::SaveAndAnnounce() {
    _saveManager.Save(false);
    Announce();
}

void AudioSettings::Announce() {
    _signalBus.Fire(AudioSettingsUpdatedSignal{_isSoundEnabled, _isMusicEnabled});
}

}  // namespace Game::Managers::AudioManager
