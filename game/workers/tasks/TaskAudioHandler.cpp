/*
 * Loads two clips when a level is set up and plays one when a task is created, the other when an
 * order is refused. The signals call the handlers directly, so nobody else has to call this object
 * once it is built.
 */
#include "game/workers/tasks/TaskAudioHandler.h"

#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/level/TaskSignals.h"

namespace Game::Level {

TaskAudioHandler::TaskAudioHandler(Engine::SignalBus& signalBus, const Engine::Lifetime& level,
                                   Managers::AudioManager::AudioManager& audioManager,
                                   Managers::AudioManager::IAudioLoader& audioLoader)
    : _audioManager(audioManager) {
    // The callback keeps a bare pointer to this object and must not run after it is gone; the
    // level's token goes along with the load.
    audioLoader.LoadAudioClipAsync("Other/ClickTask"_clip, level.GetToken(),
                                   [this](Clip clip) { _createdClip = std::move(clip); });
    audioLoader.LoadAudioClipAsync("Other/ErrorTask"_clip, level.GetToken(),
                                   [this](Clip clip) { _failedClip = std::move(clip); });
    signalBus.Subscribe<TaskCreatedSignal>(this, &TaskAudioHandler::PlayCreated);
    // Four reasons share one sound. A further reason stays silent until it is subscribed here as
    // well.
    signalBus.Subscribe<TaskCreationFailedNotEnoughResourcesSignal>(this, &TaskAudioHandler::PlayFailed);
    signalBus.Subscribe<TaskCreationFailedNotEnoughWorkersSignal>(this, &TaskAudioHandler::PlayFailed);
    signalBus.Subscribe<TaskCreationFailedPathBlockedSignal>(this, &TaskAudioHandler::PlayFailed);
    signalBus.Subscribe<TaskCreationFailedNotEnoughFreeWorkersSignal>(this, &TaskAudioHandler::PlayFailed);
}

void TaskAudioHandler::Play(const Clip& clip) {
    _audioManager.Play(clip, {});
}

}  // namespace Game::Level
