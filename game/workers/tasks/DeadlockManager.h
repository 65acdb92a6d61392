#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/ITaskTarget.h"
#include "game/shared/Forward.h"
#include "game/shared/helpers/Timer.h"

namespace Game::Level {

// Makes sure that every level can be finished: when everything that could still be worked on waits for a
// resource that nothing provides any more, one of these objects is given what it lacks.
//
// It looks after something has changed, at most once a second, and only while nobody works.
class DeadlockManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    DeadlockManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
                    const Managers::LevelSettingsManager::PlayedLevel& level,
                    const IInteractableManager& interactableManager, const IWorkerManager& workerManager,
                    const ITaskManager& taskManager, IResourceManager& resourceManager,
                    Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;
    void Tick() override;

private:
    struct Deadlock {
        ITaskTarget* target = nullptr;
        EResourceType type = EResourceType::Food;
    };

    void OnSituationChanged() { _isNeedToCheck = true; }
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void CheckForDeadlock();
    // Without a target if the player can still go on.
    Deadlock FindDeadlock() const;
    std::vector<EResourceType> FindProvidedTypes() const;
    bool HasCrew(const ITaskTarget& target) const;

    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    const Managers::LevelSettingsManager::PlayedLevel& _level;
    const IInteractableManager& _interactableManager;
    const IWorkerManager& _workerManager;
    const ITaskManager& _taskManager;
    IResourceManager& _resourceManager;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    Timer _timer{1, Timer::endless};
    bool _isNeedToCheck = false;
    bool _isPlaying = false;
};

}  // namespace Game::Level
