#pragma once

#include "game/level/IGoal.h"

namespace Game::Level {

using Managers::GoalManager::IGoal;
using Managers::GoalManager::IGoalTarget;

// On a state of a map object that belongs to a goal, whatever the goal's definition says.
class IGoalProvider {
public:
    virtual ~IGoalProvider() = default;
};

struct GoalCreatedSignal {
    IGoal& Goal;
};
struct GoalProgressUpdated {
    IGoal& Goal;
};
struct GoalCompleteSignal {
    IGoal& Goal;
};
struct AllGoalsCompletedSignal {};
// What was finished has to be done again.
struct GoalTargetReopenedSignal {
    IGoalTarget& Target;
};
struct GoalEventSignal {
    std::string String;
    IGoalTarget* GoalTarget = nullptr;
};
}  // namespace Game::Level
