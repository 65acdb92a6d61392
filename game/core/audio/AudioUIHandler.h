#pragma once

#include <map>

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/audio/UIAudioSignals.h"

namespace Game::Managers::AudioManager {

class AudioManager;
class MusicManager;

// Plays the sounds of the user interface when a signal asks for one. They are loaded at the start; one that
// is not there yet is passed over.
class AudioUIHandler final : public Engine::IInitializable {
public:
    AudioUIHandler(IAudioLoader& audioLoader, AudioManager& audioManager, Engine::SignalBus& signalBus,
                   MusicManager& musicManager);

    void Initialize() override;

private:
    void OnUIAudioPlay(const UIAudioPlaySignal& signal);
    void OnUIAudioPlayMusicCrowdingOut(const UIAudioPlaySignalMusicCrowdingOut& signal);
    void OnUIAudioStopMusicCrowdingIn(const UIAudioStopSignalMusicCrowdingIn& signal);

    IAudioLoader& _audioLoader;
    AudioManager& _audioManager;
    Engine::SignalBus& _signalBus;
    MusicManager& _musicManager;
    std::map<EUIAudioClip, std::shared_ptr<const Engine::AudioClip>> _clips;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::AudioManager
