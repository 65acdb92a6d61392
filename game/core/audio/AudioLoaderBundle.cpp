/*
 * Turns clip names into paths of wav files and asks the bundle provider for them, passing on the
 * owner's token and the callback. Sounds of resources take the same way, once their name is mapped
 * to one of three clips.
 */
#include "game/core/audio/AudioLoaderBundle.h"

#include <fmt/format.h>

#include "engine/audio/AudioClip.h"
#include "game/persistence/packs/IBundleProvider.h"

namespace Game::Managers::AudioManager {

namespace {

// Whatever is neither Food nor Wood, say "Stone", falls back to the universal sound.
Engine::ClipName InBundle(std::string_view resource) {
    if (resource == "Food") return "ResourcesItem/Food"_clip;
    return resource == "Wood" ? "ResourcesItem/Wood"_clip : "ResourcesItem/Universal"_clip;
}

}  // namespace

void AudioLoaderBundle::LoadAudioClipAsync(const Engine::ClipName& clipName,
                                           const Engine::Lifetime::Token& owner, OnClip callback) {
    _bundles.GetAssetFromBundleAsync<Engine::AudioClip>(
        fmt::format("Assets/Audio/Content/{}.wav", clipName.Get()), owner, std::move(callback));
}

void AudioLoaderBundle::LoadResourcesAudioClipAsync(Entities::EResourceType type,
                                                    const Engine::Lifetime::Token& owner, OnClip callback) {
    LoadAudioClipAsync(InBundle(GetResourceClipName(type)), owner, std::move(callback));
}

}  // namespace Game::Managers::AudioManager
