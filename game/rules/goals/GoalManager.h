#pragma once

#include <memory>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/rules/goals/Goals.h"
#include "game/shared/Forward.h"
#include "game/shared/GameSignals.h"

namespace Engine {
class ContentReport;
class Scene;
}  // namespace Engine

namespace Game::Managers::LevelSettingsManager {
struct GoalDefinition;
}

namespace Game::Managers::GoalManager {

class GoalAudioHandler;

// Whether goals count, or only describe the next level.
struct GoalSettings {
    bool MenuSceneContext = false;
};

// Builds the level's goals from the texts of its settings, and knows which are still open. When the last one
// is met, AllGoalsCompletedSignal starts the victory.
class GoalManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    GoalManager(Engine::SignalBus& signalBus, LevelSettingsManager::LevelSettingsManager& levelSettings,
                GameManager::GameManager& gameManager, Systems::LogSystem& log, const GoalSettings& settings,
                const Engine::World& world, Level::IResourceManager* resourceManager,
                Level::IInteractableManager* interactables, GoalAudioHandler* audio);

    void Initialize() override;
    // Goals look for map objects, which are all there at the first tick.
    void Tick() override;

    // Those that are not met yet.
    std::vector<IGoal*> GetCurrentGoals() const { return _currentGoals; }
    std::vector<IGoal*> GetAllGoals() const;

private:
    void Rebuild() { _isBuilt = false; }
    void Build();
    // False at a text that ends the list.
    bool BuildGoal(const LevelSettingsManager::GoalDefinition& definition);
    GoalTargets FindTargets(const std::vector<std::string>& tags) const;
    // All of it that the map can give.
    int CountProvided(Entities::EResourceType type) const;
    void Register(std::unique_ptr<IGoal> goal);
    void OnProgress(const Level::GoalProgressUpdated& signal);
    void OnHighlightGoals();
    Engine::SignalBus* LiveSignals() const { return _settings.MenuSceneContext ? nullptr : &_signalBus; }
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    // Those that were met while nobody played.
    void Settle();

    Engine::SignalBus& _signalBus;
    LevelSettingsManager::LevelSettingsManager& _levelSettings;
    GameManager::GameManager& _gameManager;
    Systems::LogSystem& _log;
    const GoalSettings& _settings;
    const Engine::World& _world;
    // A menu has neither.
    Level::IResourceManager* _resourceManager;
    Level::IInteractableManager* _interactables;
    GoalAudioHandler* _audio;
    std::vector<std::unique_ptr<IGoal>> _allGoals;
    std::vector<IGoal*> _currentGoals;
    // Of the level that was shown before in the same menu. Whoever got them by GoalCreatedSignal may still
    // look.
    std::vector<std::unique_ptr<IGoal>> _formerGoals;
    bool _isBuilt = false;
};

// For the content build: a level's goals ask for objects that stand in its scene.
void CheckGoalTags(const Engine::Scene& scene, Engine::ContentReport& report);

}  // namespace Game::Managers::GoalManager
