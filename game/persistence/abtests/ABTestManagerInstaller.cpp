/*
 * Sets up what the test manager is built from: its change signal, the current tests and the device
 * identifier. The tests and the identifier are bound for injection into the manager alone. To
 * offer a new test, add it to the list here.
 */
#include "game/persistence/abtests/ABTestManagerInstaller.h"

#include "engine/data/Files.h"
#include "engine/data/Identifier.h"
#include "engine/fields/EnumNames.h"
#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/abtests/ABTests.h"

namespace Game::Managers::ABTestManager {
namespace {

// Leaves Chance at its default of 50, which counts when the server gives no usable share.
template <class Test>
std::shared_ptr<Test> MakeTest(ABTests id, int distributionId, const char* enabledOption,
                               const char* disabledOption) {
    auto test = std::make_shared<Test>();
    test->Id = Engine::EnumToText(id);
    test->DistributionId = distributionId;
    test->EnabledOption = enabledOption;
    test->DisabledOption = disabledOption;
    return test;
}

}  // namespace

BRENNVALE_COMPONENT(ABTestManagerInstaller, Engine::Installer);

void ABTestManagerInstaller::InstallBindings(Engine::Container& container) {
    container.Signals().Declare<ABTestSettingsChangedSignal>();
    CurrentTests current;
    // The ids 4 and 2 select different primes, so the two tests divide the players differently.
    // Option texts are stored with each player's test, so changing them here does not rename those
    // already saved.
    current.tests = {MakeTest<ABTestGeneric>(ABTests::SuperAdChest, 4, "CHEST_ENABLED", "CHEST_DISABLED"),
                     MakeTest<ABTestEconomy>(ABTests::NewEconomy, 2, "ECONOMY_V2", "ECONOMY_V1")};
    container.BindValue(std::move(current)).WhenInjectedInto<ABTestManager>();
    // The folders have to be bound before this installer runs, as the identifier is made at once
    // from the persistent data folder.
    const auto& folders = container.Resolve<Engine::AppFolders>();
    container.BindValue(Engine::DeviceIdentifier(folders.persistentData))
        .WithId("DeviceIdentifier")
        .WhenInjectedInto<ABTestManager>();
    container.Bind<ABTestManager>();
}

}  // namespace Game::Managers::ABTestManager
