#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// Stops an object's skeletons while the game is paused. One in each object, but for those whose pictures are
// part of what the player has to follow.
class AnimationPauseController final : public Engine::IInitializable {
public:
    AnimationPauseController(Engine::SignalBus& signalBus, const Engine::Object& object);
    void Initialize() override;

private:
    struct Animation {
        Engine::SkeletonPlayer* skeleton;
        // Before the pause.
        float timeScale;
    };
    void OnGamePauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal);

    Engine::SignalBus& _signalBus;
    const Engine::Object& _object;
    std::vector<Animation> _animations;
    bool _isPaused = false;
};

}  // namespace Game::MapObjects
