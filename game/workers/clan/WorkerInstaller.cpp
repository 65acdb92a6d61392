/*
 * Fills the container of one worker with the parts he is made of: settings, facade, view, model,
 * path seeker, movement, controller, animation and handlers. The order of the steps is fixed here,
 * while the last three groups are virtual, so that another kind of worker can swap its controller,
 * animation or handlers and keep the rest.
 */
#include "game/workers/clan/WorkerInstaller.h"

#include "engine/scene/Bindings.h"
#include "game/workers/clan/WorkerAnimationController.h"
#include "game/workers/clan/WorkerController.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerGameOverHandler.h"
#include "game/workers/clan/WorkerGameStartHandler.h"
#include "game/workers/clan/WorkerInputHandler.h"
#include "game/workers/clan/WorkerModel.h"
#include "game/workers/clan/WorkerMovementController.h"
#include "game/workers/clan/WorkerPlayingHandler.h"
#include "game/workers/clan/WorkerView.h"
#include "game/workers/paths/PathSeeker.h"

namespace Game::Level {

BRENNVALE_COMPONENT(WorkerInstaller, Engine::Installer);

void WorkerInstaller::InstallBindings(Engine::Container& container) {
    container.BindValue(_settings);
    // The facade has to sit on the same object as this installer, since the result of Find is
    // dereferenced unchecked. The interfaces let parts such as the movement controller depend on
    // IAIFacade alone.
    container.BindInstance(*GetObject().Find<WorkerFacade>()).As<IAIFacade, IWorker>();
    // The view is part of the template too, so the existing one is looked up and not created.
    container.Bind<WorkerView>().FromExisting(Engine::InHierarchy<WorkerView>());
    container.Bind<WorkerModel>();
    container.Bind<AIController>();
    container.Bind<PathSeeker>();
    container.Bind<WorkerMovementController>();
    container.Bind<WorkerController::Services>();
    BindController(container);
    BindAnimation(container);
    BindHandlers(container);
}

void WorkerInstaller::BindController(Engine::Container& container) {
    container.Bind<WorkerController>();
}

void WorkerInstaller::BindAnimation(Engine::Container& container) {
    // Bound under its base type, which is what the facade's Construct asks for; a replacement has
    // to be bound as AnimationController as well.
    container.Bind<WorkerAnimationController>().As<AnimationController>();
}

void WorkerInstaller::BindHandlers(Engine::Container& container) {
    container.Bind<WorkerGameStartHandler>();
    container.Bind<WorkerGameOverHandler>();
    container.Bind<WorkerPlayingHandler>();
    container.Bind<WorkerInputHandler>();
}

}  // namespace Game::Level
