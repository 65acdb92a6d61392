/*
 * Sets up chests for a container: it declares the two chest signals, binds the group settings read
 * through the field visitor, then binds the manager that draws chests and the target that decides
 * when a level chest comes.
 */
#include "engine/scene/Context.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rewards/chests/LevelChestTarget.h"

namespace Game::Managers::ChestManager {

class ChestManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<ChestOpenSignal>();
        container.Signals().Declare<ChestGetSignal>();
        container.BindValue(_settings);
        container.Bind<ChestManager>();
        container.Bind<LevelChestTarget>();
    }

    ChestSettings _settings;
};
BRENNVALE_COMPONENT(ChestManagerInstaller, Engine::Installer);

}  // namespace Game::Managers::ChestManager
