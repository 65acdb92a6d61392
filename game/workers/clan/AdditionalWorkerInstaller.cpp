/*
 * Fills the container for one kind of worker, replacing two binding steps of WorkerInstaller. His
 * animation controller is bound as AnimationController, so whoever asks for that base gets this
 * variant, and three handlers are bound beside it.
 */
#include "game/workers/clan/WorkerAnimationController.h"
#include "game/workers/clan/WorkerGameOverHandler.h"
#include "game/workers/clan/WorkerGameStartHandler.h"
#include "game/workers/clan/WorkerInputHandler.h"
#include "game/workers/clan/WorkerInstaller.h"

namespace Game::Level {

namespace {

// Does not greet while he waits, but always looks at the viewer then.
class AdditionalWorkerAnimationController final : public WorkerAnimationController {
public:
    AdditionalWorkerAnimationController(WorkerFacade& worker,
                                        const Managers::GameManager::GamePauseManager& gamePauseManager,
                                        const Engine::Clock& clock, Engine::Random& random)
        : WorkerAnimationController(worker, gamePauseManager, clock, random) {}

    void Tick() override {
        // Calls the base two levels up on purpose: WorkerAnimationController::Tick would run the
        // idle countdown and greet. The greeting from Initialize is still played once.
        AnimationController::Tick();
        if (GetState() == EAIAnimationState::Staying) Face(eDirection::Bottom);
    }
};

}  // namespace

// Nobody watches the way home of such a worker.
class AdditionalWorkerInstaller final : public WorkerInstaller {
    void BindAnimation(Engine::Container& container) override {
        container.Bind<AdditionalWorkerAnimationController>().As<AnimationController>();
    }
    void BindHandlers(Engine::Container& container) override {
        container.Bind<WorkerGameStartHandler>();
        container.Bind<WorkerGameOverHandler>();
        container.Bind<WorkerInputHandler>();
    }
};
BRENNVALE_COMPONENT(AdditionalWorkerInstaller, WorkerInstaller);

}  // namespace Game::Level
