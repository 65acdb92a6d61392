/*
 * Binds the handlers of the developer commands in two groups, split by how long they are needed:
 * one for the whole run, one for a single level. The two installers do not depend on each other.
 */
#include "engine/scene/Context.h"
#include "game/devtools/commands/DevModeBonusesHandler.h"
#include "game/devtools/commands/DevModeLoseHandler.h"
#include "game/devtools/commands/DevModeRestartHandler.h"
#include "game/devtools/commands/DevModeWinHandler.h"

namespace Game::Managers {

// For the whole run.
class DevModeHandlersInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<GameManager::DevModeRestartHandler>();
        container.Bind<DevModeManager::DevModeBonusesHandler>();
    }
};
BRENNVALE_COMPONENT(DevModeHandlersInstaller, Engine::Installer);

// For a level.
class DevModeLevelHandlersInstaller final : public Engine::Installer {
    // A handler that takes something bound only for a level belongs here, not in the group above.
    void InstallBindings(Engine::Container& container) override {
        container.Bind<GoalManager::DevModeWinHandler>();
        container.Bind<TimeManager::DevModeLoseHandler>();
    }
};
BRENNVALE_COMPONENT(DevModeLevelHandlersInstaller, Engine::Installer);

}  // namespace Game::Managers
