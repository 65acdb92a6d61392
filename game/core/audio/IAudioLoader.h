#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "engine/fields/ContentName.h"
#include "game/records/Forward.h"

namespace Game::Managers::AudioManager {

// Fetches clips by name. Nothing is delivered to an owner that has ended.
class IAudioLoader {
public:
    using OnClip = std::function<void(std::shared_ptr<const Engine::AudioClip>)>;

    virtual ~IAudioLoader() = default;
    virtual void LoadAudioClipAsync(const Engine::ClipName& clipName, const Engine::Lifetime::Token& owner,
                                    OnClip callback) = 0;
    // The sound of a resource that is taken.
    virtual void LoadResourcesAudioClipAsync(Entities::EResourceType type,
                                             const Engine::Lifetime::Token& owner, OnClip callback) = 0;

protected:
    // "Food", "Wood", or "Universal" for all that have no sound of their own.
    static std::string_view GetResourceClipName(Entities::EResourceType type);
};

}  // namespace Game::Managers::AudioManager
