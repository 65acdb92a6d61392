/*
 * Declares level, bonus, booster, goal and interface types by name only, so that headers can take
 * references and pointers to them without including one another; code that calls a member, derives
 * from a type or creates one needs the defining header.
 */
#pragma once

// What several headers refer to without its definition.

namespace Game::Level {
struct FrozenStateChangedSignal;
class IAIFacade;
class IAITaskFactory;
class IBonusManager;
class IBuildingManager;
class ICancelButtonManager;
class IDroppableTarget;
class IGoalDisplay;
class IInteractableManager;
class IInteractableTarget;
class IInteractionBars;
class ILevelTime;
class IMapInput;
class IPathGraph;
class IResourceManager;
class IState;
class ITaskManager;
class ITaskTarget;
class ITimeDisplay;
class ITutorialOverlay;
class IWorkerManager;
struct InteractableCreatedSignal;
struct TaskCreatedSignal;
struct TaskRemovedSignal;
struct TaskStatusChangedSignal;
class WayPoint;
struct WorkerDragedSignal;
}  // namespace Game::Level
namespace Game::Managers::BonusManager {
class IBonus;
// Bonuses.h brings this name into Game::Level with a using-declaration, so a second declaration of
// it there would clash.
struct StartBonusSignal;
}  // namespace Game::Managers::BonusManager
namespace Game::Managers::BoosterManager {
class IBooster;
}  // namespace Game::Managers::BoosterManager
namespace Game::Managers::GoalManager {
class IGoal;
}  // namespace Game::Managers::GoalManager
namespace Game::UI {
class IUIIconLocator;
}  // namespace Game::UI
