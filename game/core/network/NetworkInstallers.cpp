#include "engine/scene/Context.h"
#include "engine/time/Clock.h"
#include "game/core/GameVersion.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/core/network/UpdateMessageManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/windows/WindowManager.h"

// What binds the clock of the network and the news about versions.
namespace Game::Managers {

class NetworkTimeManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Engine::Container& container) override {
        using namespace NetworkTimeManager;
        container.Signals().Declare<NetworkTimeReloadedSignal>();
        container.BindValue(_settings).WhenInjectedInto<Managers::NetworkTimeManager::NetworkTimeManager>();
        container.Bind<Managers::NetworkTimeManager::NetworkTimeManager>().As<INetworkTimeManager>();
    }

    NetworkTimeManager::NetworkTimeSettings _settings;
};
BRENNVALE_COMPONENT(NetworkTimeManagerInstaller, Engine::Installer);

class UpdateMessageManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Engine::Container& container) override {
        container.BindValue(_settings).WhenInjectedInto<UpdateManager::UpdateMessageManager>();
        container.Bind<UpdateManager::UpdateMessageManager>();
    }

    UpdateManager::UpdateMessageSettings _settings;
};
BRENNVALE_COMPONENT(UpdateMessageManagerInstaller, Engine::Installer);

}  // namespace Game::Managers
