#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/mapobjects/StateController.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// Points at an object that could be used and has been left alone for a while.
class HighlighterHandler final : public Engine::IInitializable, public Engine::ITickable {
public:
    HighlighterHandler(Managers::GameManager::GamePauseManager& gamePauseManager, StateController& object,
                       Engine::SignalBus& signalBus, const Engine::Clock& clock, Engine::Random& random);

    void Initialize() override;
    void Tick() override;

private:
    void ResetTimer();
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void OnTaskCreated(const TaskCreatedSignal& signal);
    void OnTaskRemoved(const TaskRemovedSignal& signal);

    Managers::GameManager::GamePauseManager& _gamePauseManager;
    StateController& _object;
    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    Engine::Random& _random;
    float _timeout = 30;
    // Seconds since it last looked at the object.
    float _unseen = 0;
    bool _isTaskCreated = false;
};

}  // namespace Game::MapObjects
