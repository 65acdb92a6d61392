#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/base/Weak.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/rules/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Level {
struct GoalEventSignal;
struct InteractableDestroyedSignal;
}  // namespace Game::Level

namespace Game::Managers::GoalManager {

struct GoalHighlightSettings {
    // Seconds from one reminder to the next.
    float GoalsHighlightTime = 25;
};

// Reminds the player now and then where the goals are: their objects flash one after the other, from left to
// right. What has been done flashes no more.
class GoalHighlightHandler final : public Engine::IInitializable, public Engine::ITickable {
public:
    GoalHighlightHandler(Engine::SignalBus& signalBus, const GameManager::GamePauseManager& gamePauseManager,
                         AsyncManager::AsyncManager& asyncManager, const GoalManager& goalManager,
                         const Engine::Clock& clock, const GoalHighlightSettings& settings);
    void Initialize() override;
    void Tick() override;

private:
    void OnCreated(const Level::InteractableCreatedSignal& signal);
    void OnDestroyed(const Level::InteractableDestroyedSignal& signal);
    void OnTaskRemoved(const Level::TaskRemovedSignal& signal);
    void OnGoalEvent(const Level::GoalEventSignal& signal);
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void Add(Level::IInteractableTarget* target);
    // Ends the round that is under way if the object was on the list.
    void Remove(const Engine::Object& object);
    Engine::Routine Highlight();

    Engine::SignalBus& _signalBus;
    const GameManager::GamePauseManager& _gamePauseManager;
    AsyncManager::AsyncManager& _asyncManager;
    const GoalManager& _goalManager;
    const Engine::Clock& _clock;
    const GoalHighlightSettings& _settings;
    std::vector<Engine::Weak<Engine::Object>> _goalTargets;
    float _currentTime;
    Engine::RoutineHandle _highlight;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::GoalManager
