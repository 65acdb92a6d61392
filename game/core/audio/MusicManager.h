#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::AudioManager {

struct MusicSettings {
    bool Enabled = false;
    Engine::ClipName MenuMusic;
    std::vector<Engine::ClipName> GameplayMusic;

    void Fields(Engine::FieldVisitor& visit);
};

// Plays the menu's music in the menu, and from the start of each level one of the level tracks after the
// other. The choice that was made last counts, however long the tracks take to load.
class MusicManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    MusicManager(IAudioLoader& audioLoader, AudioManager& audioManager, const MusicSettings& settings,
                 Engine::SignalBus& signalBus, Engine::Random& random);

    void Initialize() override;
    void Tick() override;

    // Silent from now on; after the delay the music comes back.
    void FadeIn(double delay);

    // Empty while there is none.
    const Engine::Weak<PlayableAudio>& GetCurrentTrack() const { return _currentTrack; }

private:
    enum class EMode { Menu, Gameplay };

    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void UpdateMusicState();
    // Empty for none.
    Engine::ClipName ChooseTrack() const;
    void PlayTrack(std::shared_ptr<const Engine::AudioClip> clip);

    IAudioLoader& _audioLoader;
    AudioManager& _audioManager;
    MusicSettings _settings;
    Engine::SignalBus& _signalBus;
    Engine::Random& _random;
    EMode _mode = EMode::Menu;
    Engine::Weak<PlayableAudio> _currentTrack;
    // Of the load under way; it ends with the next choice.
    std::optional<Engine::Lifetime> _choice;
};

}  // namespace Game::Managers::AudioManager
