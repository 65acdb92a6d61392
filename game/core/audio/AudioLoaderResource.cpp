/*
 * Loads clips through the engine's assets by the name as given, and hands the result to the
 * callback under the owner's token. Sounds of resources only get their prefix before they take the
 * same way.
 */
#include "game/core/audio/AudioLoaderResource.h"

#include "engine/assets/Assets.h"
#include "engine/audio/AudioClip.h"

namespace Game::Managers::AudioManager {

void AudioLoaderResource::LoadAudioClipAsync(const Engine::ClipName& clipName,
                                             const Engine::Lifetime::Token& owner, OnClip callback) {
    const auto load = _assets.Load(typeid(Engine::AudioClip), clipName.Get());
    // The callback keeps its own copy of the load, since the local one may be gone when it runs.
    load.OnCompleted(
        [load, callback = std::move(callback)] {
            callback(std::static_pointer_cast<const Engine::AudioClip>(load.Result()));
        },
        owner);
}

void AudioLoaderResource::LoadResourcesAudioClipAsync(Entities::EResourceType type,
                                                      const Engine::Lifetime::Token& owner, OnClip callback) {
    LoadAudioClipAsync(Engine::ClipName(fmt::format("Resources/{}", GetResourceClipName(type))), owner,
                       std::move(callback));
}

}  // namespace Game::Managers::AudioManager
