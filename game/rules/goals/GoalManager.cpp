/*
 * Turns the goal texts of the level settings into goal objects and follows them until none is
 * open. Tick builds them once the settings are ready, and each new goal is announced by
 * GoalCreatedSignal. Live goals then report through the bus to OnProgress, which strikes finished
 * ones off _currentGoals and fires AllGoalsCompletedSignal when that list runs empty. Settle does
 * the same for goals that are complete without ever having reported. _allGoals owns the goals,
 * while _currentGoals only points into it, so the two have to change together.
 */
#include "game/rules/goals/GoalManager.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IResourceManager.h"
#include "game/level/IStateController.h"
#include "game/level/PlayerFeedback.h"
#include "game/records/GoalDefinition.h"
#include "game/rules/goals/GoalAudioHandler.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::GoalManager {

using Entities::EResourceType;
using GameManager::GameState;
using LevelSettingsManager::GoalDefinition;
using LevelSettingsManager::LevelSettingsInitializedSignal;

// Scenes whose name has no "/level_" part, or that have no settings asset, are passed over without
// a report.
void CheckGoalTags(const Engine::Scene& scene, Engine::ContentReport& report) {
    // "levels/3/level_3B" is played by "levels/3/Level3SettingsB".
    const std::string_view name = scene.Name();
    const auto level = name.rfind("/level_");
    if (level == name.npos) return;
    const auto number = name.substr(level + 7);
    // Without the min, a name that ends in digits would give npos, and substr(npos) throws. For
    // "levels/12/level_12" the group is 2, the suffix is empty, and the asset is
    // "levels/12/Level12Settings".
    const auto group = std::min(number.find_first_not_of("0123456789"), number.size());
    const auto settings = report.Assets().Find<LevelSettingsManager::LevelSettings>(fmt::format(
        "{}/Level{}Settings{}", name.substr(0, level), number.substr(0, group), number.substr(group)));
    if (!settings) return;
    const auto targets = scene.FindAll<IGoalTarget>(true);
    for (auto& goal : settings->GoalDefinitions) {
        for (auto& tag : GoalDefinition(goal).Tags) {
            const auto has = [&](auto* target) { return target->GetGoalTag() == tag; };
            // An empty tag asks for no object and passes. One matching object is enough.
            report.Check(tag.empty() || std::ranges::any_of(targets, has), "GoalDefinitions",
                         fmt::format("no object has the tag {}", tag));
        }
    }
}

GoalManager::GoalManager(Engine::SignalBus& signalBus,
                         LevelSettingsManager::LevelSettingsManager& levelSettings,
                         GameManager::GameManager& gameManager, Systems::LogSystem& log,
                         const GoalSettings& settings, const Engine::World& world,
                         Level::IResourceManager* resourceManager, Level::IInteractableManager* interactables,
                         GoalAudioHandler* audio)
    : _signalBus(signalBus),
      _levelSettings(levelSettings),
      _gameManager(gameManager),
      _log(log),
      _settings(settings),
      _world(world),
      _resourceManager(resourceManager),
      _interactables(interactables),
      _audio(audio) {}

void GoalManager::Initialize() {
    // The signal only clears _isBuilt. The building itself waits for the next Tick.
    _signalBus.Subscribe<LevelSettingsInitializedSignal>(this, &GoalManager::Rebuild);
    _signalBus.Subscribe<Level::GoalProgressUpdated>(this, &GoalManager::OnProgress);
    _signalBus.Subscribe<GameManager::HighlightGoalsSignal>(this, &GoalManager::OnHighlightGoals);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &GoalManager::OnGameStateChanged);
}

void GoalManager::Tick() {
    if (_isBuilt || !_levelSettings.IsInitialized()) return;
    // Set before Build, so that a Rebuild called by a listener during the build is not overwritten
    // and leads to another build.
    _isBuilt = true;
    Build();
    // Outside Gameplay this is left to OnGameStateChanged, which settles when play begins.
    if (_gameManager.GetCurrentState() == GameState::Gameplay) Settle();
}

// The pointers don't own anything. They stay valid after a rebuild, because Build keeps the old
// goals alive in _formerGoals.
std::vector<IGoal*> GoalManager::GetAllGoals() const {
    std::vector<IGoal*> goals;
    for (auto& goal : _allGoals) goals.push_back(goal.get());
    return goals;
}

// ---- Definitions

void GoalManager::Build() {
    _currentGoals.clear();
    // Moving the owners leaves the goals at their addresses, but _allGoals is then full of null
    // pointers and has to be cleared.
    std::ranges::move(_allGoals, std::back_inserter(_formerGoals));
    _allGoals.clear();
    for (auto& text : _levelSettings.GetLevelSettings().GoalDefinitions) {
        // Goals built before the text that ends the list stay registered.
        if (!BuildGoal(GoalDefinition(text))) return;
    }
}

bool GoalManager::BuildGoal(const GoalDefinition& definition) {
    const auto& [type, icon, event, resource, count, tags] = definition;
    if (type.empty()) {
        _log.LogError("A goal without a type ends the list of goals.");
        return false;
    }
    if (type == "event") {
        // Without a count the event goal needs 0 events, so it is complete from the start and
        // Settle reports it.
        Register(std::make_unique<GoalEvent>(LiveSignals(), event, icon, count.value_or(0)));
    } else if (type == "task") {
        Register(std::make_unique<GoalTask>(LiveSignals(), icon, FindTargets(tags)));
    } else if (type == "count") {
        if (!resource) {
            _log.LogError("A goal counts a resource that does not exist.");
            return false;
        }
        // A missing count is logged, but the goal is still made and asks for everything the map
        // provides.
        if (!count) _log.LogError("Can't parse count, consider to fill it with right value.");
        Register(std::make_unique<GoalCount>(LiveSignals(), _resourceManager, icon, FindTargets(tags),
                                             *resource, count ? *count : CountProvided(*resource)));
    }
    // A type that is none of the three adds no goal, and the list goes on.
    return true;
}

// The result follows the order of the tags. Two objects with the same tag are both taken, and a
// tag that nobody has adds nothing.
GoalTargets GoalManager::FindTargets(const std::vector<std::string>& tags) const {
    GoalTargets found;
    for (auto& tag : tags) {
        for (auto& scene : _world.Scenes()) {
            for (auto* target : scene->FindAll<IGoalTarget>(false)) {
                if (target->GetGoalTag() == tag) found.emplace_back(*target);
            }
        }
    }
    return found;
}

// Adds up the matching stacks of all targets that provide resources: one with 3 and another with 5
// give 8. Without an interactable manager it is 0.
int GoalManager::CountProvided(EResourceType type) const {
    int count = 0;
    if (!_interactables) return count;
    for (auto* target : _interactables->GetInteractableTargets()) {
        auto* provider = dynamic_cast<Level::IResourceProvider*>(target);
        if (!provider) continue;
        for (auto& stack : provider->GetProvidedResources()) {
            if (stack.ResourceType == type) count += stack.ResourceCount;
        }
    }
    return count;
}

void GoalManager::Register(std::unique_ptr<IGoal> goal) {
    // The reference is taken first because the move empties the pointer. Both lists hold the goal
    // before the signal goes out, so a listener that asks for the goals finds it.
    auto& registered = *goal;
    _currentGoals.push_back(&registered);
    _allGoals.push_back(std::move(goal));
    _signalBus.Fire(Level::GoalCreatedSignal{registered});
}

// ---- Play

void GoalManager::OnProgress(const Level::GoalProgressUpdated& signal) {
    // This also covers steps back, such as a reopened target or spent stock.
    if (!signal.Goal.IsComplete()) {
        if (_audio) _audio->GoalUpdated();
        return;
    }
    // Struck off before the signals, so that listeners see only what is still open.
    std::erase(_currentGoals, &signal.Goal);
    _signalBus.Fire(Level::GoalCompleteSignal{signal.Goal});
    if (_audio) _audio->GoalCompleted();
    if (_currentGoals.empty()) _signalBus.Fire(Level::AllGoalsCompletedSignal{});
}

void GoalManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    // If the goals are not built yet, Tick settles them right after Build.
    if (signal.NewGameState == GameState::Gameplay && _isBuilt) Settle();
}

void GoalManager::Settle() {
    // A level without goals must not count as won just because nothing is open.
    bool hadGoals = !_allGoals.empty();
    // Loops over a copy, since finished goals are erased from _currentGoals on the way. A goal for
    // 5 with 7 in stock starts with 0 missing and may never report a change, so it is found here.
    for (auto* goal : std::vector(_currentGoals)) {
        if (!goal->IsComplete()) continue;
        std::erase(_currentGoals, goal);
        _signalBus.Fire(Level::GoalCompleteSignal{*goal});
    }
    if (hadGoals && _currentGoals.empty()) _signalBus.Fire(Level::AllGoalsCompletedSignal{});
}

void GoalManager::OnHighlightGoals() {
    for (auto& goal : _allGoals) {
        for (auto* target : goal->GetGoalTargets()) {
            // Targets that can't notify the player are skipped.
            if (auto* object = dynamic_cast<Level::IPlayerNotifyController*>(target))
                object->NotifyHighlightGoal();
        }
    }
}

}  // namespace Game::Managers::GoalManager
