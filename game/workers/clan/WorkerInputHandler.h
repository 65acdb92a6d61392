/*
 * Declares the link between player input and one worker's controller. It keeps no state: the
 * signals come in by the bus, PlayTime and the worker's model say whether a drag may start, and
 * the controller carries it out.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/Input.h"
#include "game/shared/GameSignals.h"
#include "game/workers/Forward.h"
#include "game/workers/clan/PlayTime.h"

namespace Game::Level {

// Lets the player pick the worker up, in levels with something to drop him on.
class WorkerInputHandler final : public Engine::IInitializable {
public:
    WorkerInputHandler(Engine::SignalBus& signalBus, const PlayTime& playTime, WorkerFacade& worker,
                       WorkerController& controller)
        : _signalBus(signalBus), _playTime(playTime), _worker(worker), _controller(controller) {}
    // Subscribes first and then brings his touchable state up to date, so no signal is needed for
    // the first value.
    void Initialize() override;

private:
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void OnDroppableTargetCreated();
    void OnInputOver(const InputOverSignal& signal);

    Engine::SignalBus& _signalBus;
    const PlayTime& _playTime;
    WorkerFacade& _worker;
    WorkerController& _controller;
};

}  // namespace Game::Level
