/*
 * Declares the handler that turns ground presses into walks, driven wholly by signals once
 * Initialize has subscribed it.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/BonusSignals.h"
#include "game/level/Forward.h"

namespace Game::Level {
// Declarations are enough here, since the header uses these types only by reference.
class ICancelCommandFactory;
struct InputPreDownSignal;
struct InputToggleSignal;
}  // namespace Game::Level

namespace Game::Managers::InputManager {

// A press on empty ground sends the nearest idle worker there. The player can take that back.
class EmptyInputHandler final : public Engine::IInitializable {
public:
    // The services are kept as references, so they have to outlive the handler.
    EmptyInputHandler(Engine::SignalBus& signalBus, const GameManager::GameManager& gameManager,
                      const GameManager::GamePauseManager& gamePauseManager, Level::IPathGraph& pathGraph,
                      const Level::IWorkerManager& workerManager, const Level::IMapInput& input,
                      Level::ICancelCommandFactory& cancelCommands);
    void Initialize() override;

private:
    // Reads both flags below, which the other handlers set.
    void OnPreDown(const Level::InputPreDownSignal& signal);
    void OnToggle(const Level::InputToggleSignal& signal);
    void OnStartBonus(const BonusManager::StartBonusSignal& signal);
    void OnStopBonus(const BonusManager::StopBonusSignal& signal);
    void OnCancelBonus(const BonusManager::CancelBonusSignal& signal);
    // Null counts as empty.
    bool IsEmptyGround(const Engine::Object* object) const;

    Engine::SignalBus& _signalBus;
    const GameManager::GameManager& _gameManager;
    const GameManager::GamePauseManager& _gamePauseManager;
    Level::IPathGraph& _pathGraph;
    const Level::IWorkerManager& _workerManager;
    const Level::IMapInput& _input;
    Level::ICancelCommandFactory& _cancelCommands;
    // How far from a path a press still counts.
    float _maxDistance;
    // Follows the last InputToggleSignal; while true, presses are ignored.
    bool _isInputToggle = false;
    // True from the start of the hammer bonus until it is stopped or cancelled, so that a press
    // meant for the hammer moves nobody.
    bool _isHammerArmed = false;
};

}  // namespace Game::Managers::InputManager
