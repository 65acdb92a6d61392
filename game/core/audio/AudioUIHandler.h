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
struct PlaySettings;

// Plays the sounds of the user interface when a signal asks for one. They are loaded at the start; one that
// is not there yet is passed over. Of coins that fly or land one right after the other all but the first are
// quieter, since their sounds lie on each other; those that land also climb a scale.
class AudioUIHandler final : public Engine::IInitializable {
public:
    AudioUIHandler(IAudioLoader& audioLoader, AudioManager& audioManager, Engine::SignalBus& signalBus,
                   MusicManager& musicManager, const Engine::Clock& clock);

    void Initialize() override;

private:
    void OnUIAudioPlay(const UIAudioPlaySignal& signal);
    void OnUIAudioPlayMusicCrowdingOut(const UIAudioPlaySignalMusicCrowdingOut& signal);
    void OnUIAudioStopMusicCrowdingIn(const UIAudioStopSignalMusicCrowdingIn& signal);
    void FitIntoRow(EUIAudioClip coin, PlaySettings& settings);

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
