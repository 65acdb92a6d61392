#include "game/core/audio/AudioLoaderBundle.h"

#include <fmt/format.h>

#include "engine/audio/AudioClip.h"
#include "game/persistence/packs/IBundleProvider.h"

namespace Game::Managers::AudioManager {

void AudioLoaderBundle::LoadAudioClipAsync(const std::string& clipName, const Engine::Lifetime::Token& owner,
                                           OnClip callback) {
    _bundles.GetAssetFromBundleAsync<Engine::AudioClip>(fmt::format("Assets/Audio/Content/{}.wav", clipName),
                                                        owner, std::move(callback));
}

void AudioLoaderBundle::LoadResourcesAudioClipAsync(Entities::EResourceType type,
                                                    const Engine::Lifetime::Token& owner, OnClip callback) {
    LoadAudioClipAsync("ResourcesItem/" + GetResourceClipName(type), owner, std::move(callback));
}

}  // namespace Game::Managers::AudioManager
