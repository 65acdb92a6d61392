/*
 * Registers what the workers of a level share: three signals, WorkTime, PlayTime and the factory
 * that makes their tasks, which is bound under IAITaskFactory.
 */
#include "engine/scene/Context.h"
#include "game/level/IAIFacade.h"
#include "game/workers/ai/AITaskFactory.h"
#include "game/workers/ai/WorkTime.h"
#include "game/workers/clan/PlayTime.h"

namespace Game::Level {

// What all workers of a level share.
class AIInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // AISecondaryInteractTask subscribes to this one on Start, to change its speed during
        // work.
        container.Signals().Declare<SpeedInteractUpdatedSignal>();
        container.Signals().Declare<WorkerDragedSignal>();
        container.Signals().Declare<WorkerDropedSignal>();
        container.Bind<WorkTime>();
        container.Bind<PlayTime>();
        container.Bind<AITaskFactory>().As<IAITaskFactory>();
    }
};
BRENNVALE_COMPONENT(AIInstaller, Engine::Installer);

}  // namespace Game::Level
