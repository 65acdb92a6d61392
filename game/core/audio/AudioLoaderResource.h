#pragma once

#include "engine/Forward.h"
#include "game/core/audio/IAudioLoader.h"

namespace Game::Managers::AudioManager {

// Takes the clips from whichever open bundle has them, by the name or path that is given; those of resources
// are called "Resources/Food" and so on. What is missing or no clip is delivered as null.
class AudioLoaderResource final : public IAudioLoader {
public:
    explicit AudioLoaderResource(Engine::Assets& assets) : _assets(assets) {}

    void LoadAudioClipAsync(const Engine::ClipName& clipName, const Engine::Lifetime::Token& owner,
                            OnClip callback) override;
    void LoadResourcesAudioClipAsync(Entities::EResourceType type, const Engine::Lifetime::Token& owner,
                                     OnClip callback) override;

private:
    Engine::Assets& _assets;
};

}  // namespace Game::Managers::AudioManager
