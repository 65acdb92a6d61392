#pragma once

#include <memory>

#include "engine/Forward.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"

namespace Game::Level {

// Says by a sound whether an order was taken.
class TaskAudioHandler final {
public:
    TaskAudioHandler(Engine::SignalBus& signalBus, const Engine::Lifetime& level,
                     Managers::AudioManager::AudioManager& audioManager,
                     Managers::AudioManager::IAudioLoader& audioLoader);

private:
    using Clip = std::shared_ptr<const Engine::AudioClip>;

    void PlayCreated() { Play(_createdClip); }
    void PlayFailed() { Play(_failedClip); }
    void Play(const Clip& clip);

    Managers::AudioManager::AudioManager& _audioManager;
    // Empty until they are loaded.
    Clip _createdClip;
    Clip _failedClip;
};

}  // namespace Game::Level
