#pragma once

#include <map>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/audio/UIAudioSignals.h"

namespace Game::Managers::AudioManager {

class MusicManager;

// Plays the sounds of the user interface when a signal asks for one. They are loaded at the start; one that
// is not there yet is passed over. Coins that land one right after the other climb a scale.
class AudioUIHandler final : public Engine::IInitializable {
public:
    AudioUIHandler(IAudioLoader& audioLoader, AudioManager& audioManager, Engine::SignalBus& signalBus,
                   MusicManager& musicManager, const Engine::Clock& clock);

    void Initialize() override;

private:
    void OnUIAudioPlay(const UIAudioPlaySignal& signal);
    void OnUIAudioPlayMusicCrowdingOut(const UIAudioPlaySignalMusicCrowdingOut& signal);
    void OnUIAudioStopMusicCrowdingIn(const UIAudioStopSignalMusicCrowdingIn& signal);
    float FindPitch(EUIAudioClip clip);

    IAudioLoader& _audioLoader;
    AudioManager& _audioManager;
    Engine::SignalBus& _signalBus;
    MusicManager& _musicManager;
    const Engine::Clock& _clock;
    double _lastCoin = -1;
    std::size_t _coinsInARow = 0;
    std::map<EUIAudioClip, std::shared_ptr<const Engine::AudioClip>> _clips;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::AudioManager
