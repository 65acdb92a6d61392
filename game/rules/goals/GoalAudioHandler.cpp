/*
 * Loads two clips in the background and plays them on request. Until a clip has arrived its
 * pointer is null, and it is passed on like that.
 */
#include "game/rules/goals/GoalAudioHandler.h"

#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"

namespace Game::Managers::GoalManager {

void GoalAudioHandler::Initialize() {
    // Ties both loads to this object, since their callbacks write into its fields.
    auto life = _lifetime.GetToken();
    _audioLoader.LoadAudioClipAsync("Goal/Updated"_clip, life,
                                    [this](auto clip) { _updatedAudioClip = std::move(clip); });
    _audioLoader.LoadAudioClipAsync("Goal/Completed"_clip, life,
                                    [this](auto clip) { _completedAudioClip = std::move(clip); });
}

void GoalAudioHandler::GoalUpdated() {
    _audioManager.Play(_updatedAudioClip, {});
}

void GoalAudioHandler::GoalCompleted() {
    _audioManager.Play(_completedAudioClip, {});
}

}  // namespace Game::Managers::GoalManager
