#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/level/Forward.h"

namespace Game::Level {

class IAIController;
class Task;

// A map object, or one of its states, as those see it who work on it.
class IInteractableTarget : public virtual Engine::ISceneEntity {
public:
    virtual void OnInteractionStarted() = 0;
    // A hit of the work animation.
    virtual void OnInteractionProcessed(std::string_view event) = 0;
    virtual void OnInteractionFinished(int multiplier) = 0;
    virtual void OnInteractionCancelled() = 0;

    virtual bool IsInteractable() const = 0;
    virtual bool IsInteractableOrWorking() const = 0;
    virtual bool IsInteractableOrWorkingForDeadlockManager() const = 0;
    // Its cost can be paid and the way to it is open.
    virtual bool IsAvailable() const = 0;
    virtual bool IsAvailableForDeadlockManager() const = 0;

    // Whether it leads its workers itself: then it queues their steps.
    virtual bool IsProvideCustomPipeline() const = 0;
    virtual void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                         IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) = 0;
};

struct InteractableCreatedSignal {
    IInteractableTarget& InteractableTarget;
};
// It blocks the way no more.
struct InteractableDeattachedSignal {
    IInteractableTarget& InteractableTarget;
};
// It goes at the end of the frame.
struct InteractableDestroyedSignal {
    IInteractableTarget& InteractableTarget;
};
// The level's first object that takes dragged workers.
struct DroppableTargetCreatedSignal {
    IInteractableTarget& InteractableTarget;
};

// All map objects of the level, in the order in which they came.
class IInteractableManager {
public:
    virtual ~IInteractableManager() = default;
    virtual std::vector<IInteractableTarget*> GetInteractableTargets() const = 0;
    // Whether there ever was one that takes dragged workers.
    virtual bool IsDroppableTargets() const = 0;
};

}  // namespace Game::Level
