#pragma once

#include <string>
#include <vector>

#include "engine/scene/ISceneEntity.h"

namespace Game::Managers::GoalManager {

// A map object that a goal points at.
class IGoalTarget : public virtual Engine::ISceneEntity {
public:
    // Whether finishing this object counts.
    virtual bool IsCountGoals() const = 0;
    virtual std::string GetGoalTag() const = 0;
};

// Something that has to be reached to win the level.
class IGoal {
public:
    virtual ~IGoal() = default;
    virtual int GetTotalCount() const = 0;
    // What is still missing.
    virtual int GetCurrentCount() const = 0;
    virtual bool IsComplete() const = 0;
    virtual bool IsCompleteTarget(const IGoalTarget& target) const = 0;
    virtual bool HasTarget(const IGoalTarget& target) const = 0;
    virtual std::vector<IGoalTarget*> GetGoalTargets() const = 0;
    virtual std::string GetGoalIcon() const = 0;
    virtual std::string GetId() const = 0;
};

}  // namespace Game::Managers::GoalManager
