/*
 * Three installers put sound and music into the container: the player's switches with their
 * signal, the sound player with its loader and interface signals, and the music player with its
 * settings. They lean on each other: AudioManager takes the AudioSettings of the first, and
 * AudioUIHandler takes the MusicManager of the third. Where those two are created, all the
 * bindings must be within reach.
 */
#include "engine/audio/AudioDevice.h"
#include "engine/base/Random.h"
#include "engine/scene/Context.h"
#include "engine/time/Clock.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AudioLoaderBundle.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/AudioUIHandler.h"
#include "game/core/audio/MusicManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/persistence/packs/IBundleProvider.h"
#include "game/persistence/save/ISaveManager.h"

// What binds sound and music.
namespace Game::Managers::AudioManager {

class AudioSettingsInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<AudioSettingsUpdatedSignal>();
        container.Bind<AudioSettings>();
    }
};
BRENNVALE_COMPONENT(AudioSettingsInstaller, Engine::Installer);

class AudioManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<UIAudioPlaySignal>();
        container.Signals().Declare<UIAudioPlaySignalMusicCrowdingOut>();
        container.Signals().Declare<UIAudioStopSignalMusicCrowdingIn>();
        // Users such as AudioUIHandler ask for the interface, so another loader can be bound here
        // without a change to them.
        container.Bind<AudioLoaderBundle>().OnlyAs<IAudioLoader>();
        container.Bind<AudioUIHandler>();
        container.Bind<AudioManager>();
    }
};
BRENNVALE_COMPONENT(AudioManagerInstaller, Engine::Installer);

class MusicManagerInstaller final : public Engine::Installer {
    // Hands the visitor straight on, so the settings' fields appear without a name of this
    // installer in between.
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_settings).WhenInjectedInto<MusicManager>();
        container.Bind<MusicManager>();
    }

    MusicSettings _settings;
};
BRENNVALE_COMPONENT(MusicManagerInstaller, Engine::Installer);

}  // namespace Game::Managers::AudioManager
