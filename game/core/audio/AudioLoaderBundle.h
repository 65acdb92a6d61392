#pragma once

#include "game/core/audio/IAudioLoader.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::AudioManager {

// Takes the clips from the common bundle. One that it does not have is never delivered.
class AudioLoaderBundle final : public IAudioLoader {
public:
    explicit AudioLoaderBundle(PackManager::IBundleProvider& bundles) : _bundles(bundles) {}

    void LoadAudioClipAsync(const Engine::ClipName& clipName, const Engine::Lifetime::Token& owner,
                            OnClip callback) override;
    void LoadResourcesAudioClipAsync(Entities::EResourceType type, const Engine::Lifetime::Token& owner,
                                     OnClip callback) override;

private:
    PackManager::IBundleProvider& _bundles;
};

}  // namespace Game::Managers::AudioManager
