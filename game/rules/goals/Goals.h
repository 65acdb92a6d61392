#pragma once

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "engine/base/Weak.h"
#include "game/level/Forward.h"
#include "game/level/Goals.h"
#include "game/records/ResourceStack.h"

namespace Game::Level {
struct PostHammerBonusApplied;
}

// The goals of a level. Each listens for itself and tells when it is nearer; whether the level is won, knows
// the GoalManager. Goals of the menu only describe the next level: they get no signal bus.
namespace Game::Managers::GoalManager {

using GoalTargets = std::vector<Engine::Weak<IGoalTarget>>;

class Goal : public IGoal {
public:
    Goal(Engine::SignalBus* signalBus, std::string icon, GoalTargets targets)
        : _signalBus(signalBus), _icon(std::move(icon)), _targets(std::move(targets)) {}

    bool IsComplete() const override { return GetCurrentCount() <= 0; }
    bool IsCompleteTarget(const IGoalTarget&) const override { return false; }
    bool HasTarget(const IGoalTarget&) const override { return false; }
    std::vector<IGoalTarget*> GetGoalTargets() const override;
    std::string GetGoalIcon() const override { return _icon; }
    std::string GetId() const override { return _icon; }

protected:
    void TellProgress();

    Engine::SignalBus* _signalBus;
    std::string _icon;
    // As many as the definition names.
    GoalTargets _targets;
    Engine::Lifetime _lifetime;
};

// So much of a resource has to be in stock. It counts what is there from the start.
class GoalCount final : public Goal {
public:
    GoalCount(Engine::SignalBus* signalBus, Level::IResourceManager* resources, std::string icon,
              GoalTargets targets, Entities::EResourceType type, int count);
    int GetTotalCount() const override { return _count; }
    int GetCurrentCount() const override { return _missing; }
    Entities::EResourceType GetResourceType() const { return _type; }

private:
    int CountMissing() const;
    void OnResourceChanged();

    Level::IResourceManager* _resources;
    Entities::EResourceType _type;
    int _count;
    int _missing;
};

// Something has to happen so many times.
class GoalEvent final : public Goal {
public:
    GoalEvent(Engine::SignalBus* signalBus, std::string event, std::string icon, int count);
    int GetTotalCount() const override { return _count; }
    int GetCurrentCount() const override { return _missing; }
    std::string GetId() const override { return _event; }

private:
    void OnGoalEvent(const Level::GoalEventSignal& signal);

    std::string _event;
    int _count;
    int _missing;
};

// Work on each of these map objects has to be finished, by workers or by the hammer.
class GoalTask final : public Goal {
public:
    GoalTask(Engine::SignalBus* signalBus, std::string icon, GoalTargets targets);
    int GetTotalCount() const override { return static_cast<int>(_targets.size()); }
    int GetCurrentCount() const override { return static_cast<int>(_open.size()); }
    bool IsCompleteTarget(const IGoalTarget& target) const override;
    bool HasTarget(const IGoalTarget& target) const override;

private:
    void OnTaskStatusChanged(const Level::TaskStatusChangedSignal& signal);
    void OnHammer(const Level::PostHammerBonusApplied& signal);
    void OnReopened(const Level::GoalTargetReopenedSignal& signal);
    void Finish(const Engine::Object* object);

    // By the object, which may be gone when its task is finished.
    std::vector<const Engine::Object*> _open;
};

}  // namespace Game::Managers::GoalManager
