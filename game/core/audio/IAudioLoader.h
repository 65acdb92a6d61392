#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/base/Lifetime.h"

namespace Engine {
class AudioClip;
}
namespace Game::Entities {
enum class EResourceType : int;
}

namespace Game::Managers::AudioManager {

// Fetches clips by name. A clip that does not exist is never delivered; neither is one whose owner has ended.
class IAudioLoader {
public:
    using OnClip = std::function<void(std::shared_ptr<const Engine::AudioClip>)>;

    virtual ~IAudioLoader() = default;
    virtual void LoadAudioClipAsync(const std::string& clipName, const Engine::Lifetime::Token& owner,
                                    OnClip callback) = 0;
    // The sound of a resource that is taken.
    virtual void LoadResourcesAudioClipAsync(Entities::EResourceType type,
                                             const Engine::Lifetime::Token& owner, OnClip callback) = 0;
};

}  // namespace Game::Managers::AudioManager
