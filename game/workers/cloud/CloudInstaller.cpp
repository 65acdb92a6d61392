/*
 * Puts the cloud's own classes into the container in place of the general worker ones.
 * WorkerInstaller declares the three binding methods, and each override here fills in one part.
 */
#include "game/workers/clan/WorkerGameOverHandler.h"
#include "game/workers/clan/WorkerGameStartHandler.h"
#include "game/workers/clan/WorkerInstaller.h"
#include "game/workers/clan/WorkerPlayingHandler.h"
#include "game/workers/cloud/CloudAnimationController.h"
#include "game/workers/cloud/CloudController.h"
#include "game/workers/cloud/CloudInputHandler.h"

namespace Game::Level {

class CloudInstaller final : public WorkerInstaller {
    void BindController(Engine::Container& container) override {
        // Bound under the base type, so whoever asks for a WorkerController gets the cloud's.
        container.Bind<CloudController>().As<WorkerController>();
    }
    void BindAnimation(Engine::Container& container) override {
        container.Bind<CloudAnimationController>().As<AnimationController>();
    }
    void BindHandlers(Engine::Container& container) override {
        container.Bind<WorkerGameStartHandler>();
        container.Bind<WorkerGameOverHandler>();
        container.Bind<WorkerPlayingHandler>();
        // This handler is what makes the cloud answer to touches.
        container.Bind<CloudInputHandler>();
    }
};
BRENNVALE_COMPONENT(CloudInstaller, WorkerInstaller);

}  // namespace Game::Level
