/*
 * Two components that fill the container for networking, one for the time and one for the state of
 * the connection. Each declares the signals of its managers and then binds them. The time and
 * state managers are offered through their interfaces, while UpdateManager is bound as its own
 * class.
 */
#include "engine/scene/Context.h"
#include "engine/time/Clock.h"
#include "game/core/network/NetworkManager.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/core/network/UpdateManager.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"

// What binds the clock of the network, its state and the look for a newer version.
namespace Game::Managers {

class NetworkTimeManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Engine::Container& container) override {
        using namespace NetworkTimeManager;
        // Fired when a request for the time has run to its end, with or without a usable answer.
        container.Signals().Declare<NetworkTimeReloadedSignal>();
        // The class is named in full because its namespace has the same name.
        container.BindValue(_settings).WhenInjectedInto<Managers::NetworkTimeManager::NetworkTimeManager>();
        container.Bind<Managers::NetworkTimeManager::NetworkTimeManager>().As<INetworkTimeManager>();
    }

    NetworkTimeManager::NetworkTimeSettings _settings;
};
BRENNVALE_COMPONENT(NetworkTimeManagerInstaller, Engine::Installer);

class NetworkManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        using namespace NetworkManager;
        // NetworkManager listens to the first two signals, an error seen elsewhere and a wish for
        // a new look, and answers with the third.
        container.Signals().Declare<NetworkErrorSignal>();
        container.Signals().Declare<NetworkForceCheckSignal>();
        container.Signals().Declare<NetworkStatusChangedSignal>();
        container.Signals().Declare<UpdateManager::UpdateRequiredSignal>();
        container.Bind<Managers::NetworkManager::NetworkManager>().As<INetworkManager>();
        container.Bind<UpdateManager::UpdateManager>();
    }
};
BRENNVALE_COMPONENT(NetworkManagerInstaller, Engine::Installer);

}  // namespace Game::Managers
