/*
 * Binds the controllers, animation and handlers for two kinds of dinosaur. The hungry kind
 * inherits everything from the tame one and replaces only the controller.
 */
#include "game/workers/clan/WorkerGameOverHandler.h"
#include "game/workers/clan/WorkerGameStartHandler.h"
#include "game/workers/clan/WorkerInstaller.h"
#include "game/workers/clan/WorkerPlayingHandler.h"
#include "game/workers/dinosaurs/DinosaurAnimationController.h"
#include "game/workers/dinosaurs/DinosaurController.h"
#include "game/workers/dinosaurs/DinosaurHungryController.h"

namespace Game::Level {

// A tame dinosaur. Nobody can pick it up.
class DinosaurInstaller : public WorkerInstaller {
    // Left open to overriding, unlike the two methods below, because the hungry dinosaur brings
    // its own controller.
    void BindController(Engine::Container& container) override {
        container.Bind<DinosaurController>().As<WorkerController>();
    }
    void BindAnimation(Engine::Container& container) final {
        container.Bind<DinosaurAnimationController>().As<AnimationController>();
    }
    // Binds no handler for input, in contrast to the cloud.
    void BindHandlers(Engine::Container& container) final {
        container.Bind<WorkerGameStartHandler>();
        container.Bind<WorkerGameOverHandler>();
        container.Bind<WorkerPlayingHandler>();
    }
};
BRENNVALE_COMPONENT(DinosaurInstaller, WorkerInstaller);

// Replaces the parent's binding and does not add to it, so the container gets one WorkerController
// from these classes.
class DinosaurHungryInstaller final : public DinosaurInstaller {
    void BindController(Engine::Container& container) override {
        container.Bind<DinosaurHungryController>().As<WorkerController>();
    }
};
BRENNVALE_COMPONENT(DinosaurHungryInstaller, DinosaurInstaller);

}  // namespace Game::Level
