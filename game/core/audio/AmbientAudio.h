#pragma once

#include <memory>
#include <optional>

#include "engine/audio/AudioSource.h"
#include "game/shared/helpers/CustomPrefabPool.h"

namespace Game::Managers::AudioManager {

// A sound that belongs to a place of the map, apart from AudioManager: it follows the player's switch for
// sounds and no pause. Templates with this component are spawned from its pool, together with their clip.
class AmbientAudio final : public Engine::Component,
                           public ICustomPrefabPoolable<std::shared_ptr<const Engine::AudioClip>> {
public:
    using Clip = std::shared_ptr<const Engine::AudioClip>;
    using Pool = CustomPrefabPool<AmbientAudio, Clip>;

    void Construct(Engine::AudioDevice& device) { _source.emplace(device); }

    void OnSpawn(const Clip& clip) override;
    void OnDespawn() override { _source->Stop(); }
    bool IsPlaying() const { return _source->IsPlaying(); }

private:
    std::optional<Engine::AudioSource> _source;
};

}  // namespace Game::Managers::AudioManager
