/*
 * Freezes an object's skeleton animations while the game is paused and then gives them back their
 * speed. `Initialize` collects the skeletons once, so later ones are not affected.
 */
#include "game/mapobjects/animation/AnimationPauseController.h"

#include "engine/animation/SkeletonPlayer.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GamePauseChangedSignal;

AnimationPauseController::AnimationPauseController(Engine::SignalBus& signalBus, const Engine::Object& object)
    : _signalBus(signalBus), _object(object) {}

void AnimationPauseController::Initialize() {
    for (auto* skeleton : _object.FindAll<Engine::SkeletonPlayer>(true)) _animations.push_back({skeleton, 1});
    _signalBus.Subscribe<GamePauseChangedSignal>(this, &AnimationPauseController::OnGamePauseChanged);
}

void AnimationPauseController::OnGamePauseChanged(const GamePauseChangedSignal& signal) {
    // The signal comes also when nothing has changed: what is saved must not become 0.
    if (std::exchange(_isPaused, signal.Flag) == signal.Flag) return;
    // A skeleton at 1.5 is saved as 1.5 and set to 0, then set to 1.5 on resuming; a speed set
    // during the pause is overwritten.
    for (auto& [skeleton, timeScale] : _animations) {
        if (_isPaused) timeScale = skeleton->GetTimeScale();
        skeleton->SetTimeScale(_isPaused ? 0 : timeScale);
    }
}

}  // namespace Game::MapObjects
