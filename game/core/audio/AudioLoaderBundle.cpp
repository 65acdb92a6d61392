#include "game/core/audio/AudioLoaderBundle.h"

#include <fmt/format.h>

#include "engine/audio/AudioClip.h"
#include "game/mapobjects/ResourceStack.h"
#include "game/persistence/packs/IBundleProvider.h"

namespace Game::Managers::AudioManager {

using Entities::EResourceType;

void AudioLoaderBundle::LoadAudioClipAsync(const std::string& clipName, const Engine::Lifetime::Token& owner,
                                           OnClip callback) {
    _bundles.GetAssetFromBundleAsync<Engine::AudioClip>(fmt::format("Assets/Audio/Content/{}.wav", clipName),
                                                        owner, std::move(callback));
}

void AudioLoaderBundle::LoadResourcesAudioClipAsync(EResourceType type, const Engine::Lifetime::Token& owner,
                                                    OnClip callback) {
    const bool hasOwnSound = type == EResourceType::Food || type == EResourceType::Wood;
    const auto name = hasOwnSound ? Engine::EnumToText(type) : "Universal";
    LoadAudioClipAsync(fmt::format("ResourcesItem/{}", name), owner, std::move(callback));
}

}  // namespace Game::Managers::AudioManager
