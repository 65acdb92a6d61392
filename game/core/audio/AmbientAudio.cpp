/*
 * Gives the source the spawned clip before playing it; Construct must have run first, since it
 * creates the source.
 */
#include "game/core/audio/AmbientAudio.h"

#include "engine/audio/AudioDevice.h"

namespace Game::Managers::AudioManager {

BRENNVALE_COMPONENT(AmbientAudio, Engine::Component);

void AmbientAudio::OnSpawn(const Clip& clip) {
    _source->SetClip(clip);
    _source->Play();
}

}  // namespace Game::Managers::AudioManager
