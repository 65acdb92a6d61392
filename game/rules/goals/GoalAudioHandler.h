#pragma once

#include <memory>

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"

namespace Game::Managers::GoalManager {

// A sound for each step towards a goal, and another one when it is met.
class GoalAudioHandler final : public Engine::IInitializable {
public:
    GoalAudioHandler(AudioManager::AudioManager& audioManager, AudioManager::IAudioLoader& audioLoader)
        : _audioManager(audioManager), _audioLoader(audioLoader) {}
    void Initialize() override;
    void GoalUpdated();
    void GoalCompleted();

private:
    AudioManager::AudioManager& _audioManager;
    AudioManager::IAudioLoader& _audioLoader;
    std::shared_ptr<const Engine::AudioClip> _updatedAudioClip;
    std::shared_ptr<const Engine::AudioClip> _completedAudioClip;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::GoalManager
