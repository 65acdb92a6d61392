/*
 * Reads the installer's fields, checks them and binds what the level packs need. InstallBindings
 * declares the signals first, then binds the general services and leaves the packs to BindPacks.
 * Two choices are made there: the platform decides how built-in packs are read, and _allLevelpack
 * decides which collector serves PackManager.
 */
#include "game/persistence/packs/PackManagerInstaller.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "game/persistence/packs/AllLevelPackCollector.h"
#include "game/persistence/packs/ComicsManager.h"
#include "game/persistence/packs/CommonBundleProvider.h"
#include "game/persistence/packs/LevelGroupHandler.h"
#include "game/persistence/packs/LevelPacksCollector.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/packs/loading/FreeSpaceManager.h"
#include "game/persistence/packs/loading/LevelPackVerificator.h"
#include "game/persistence/packs/loading/PackLoaderOfflineService.h"
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"
#include "game/persistence/packs/loading/PackPlatform.h"
#include "game/persistence/packs/loading/ScreenUnsleepHandler.h"
#include "game/persistence/remote/RemoteSettingsManager.h"

namespace Game::Managers::PackManager {

BRENNVALE_COMPONENT(PackManagerInstaller, Engine::Installer);

void PackManagerInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("EmailSettings", _emailSettings)("CountPack", _countPack)("LengthPack", _lengthPack);
    visit("Levels", _levels);
    visit("AllLevelpack", _allLevelpack);
    // LevelPackVerificator reads lists until it knows as many as this count; with a negative count
    // it would never be done.
    visit.Check(_countPack > 0, "CountPack", "has to be above 0");
    // 0 is allowed, because BindPacks then takes the length from the level list.
    visit.Check(_lengthPack >= 0, "LengthPack", "has to be 0 or more");
}

void PackManagerInstaller::DeclareSignals(Engine::SignalBus& signals) {
    signals.Declare<FreeSpaceManager::SpaceErrorSignal>();
    signals.Declare<RemoteSettingsManager::RemoteSettingsLoadedSignal>();
    signals.Declare<Signals::LoadedLevelPackSignal>();
    signals.Declare<Signals::RemovedLevelPackSignal>();
    signals.Declare<Signals::StartedLoadingLevelPackSignal>();
    signals.Declare<Signals::StoppedLoadingLevelPackSignal>();
    signals.Declare<Signals::FailedLoadingLevelPackSignal>();
    signals.Declare<Signals::VerificationDataLoadedSignal>();
    signals.Declare<Signals::LevelGroupChangedSignal>();
}

void PackManagerInstaller::InstallBindings(Engine::Container& container) {
    // The signals come before the bindings, so that they are declared by the time a bound object
    // subscribes or fires.
    DeclareSignals(container.Signals());
    container.BindValue(_emailSettings);
    container.Bind<LevelGroupHandler>();
    container.Bind<RemoteSettingsManager::RemoteSettingsManager>();
    container.Bind<ScreenUnsleepHandler>();
    container.Bind<Systems::ResourceGuard>();
    container.Bind<CommonBundleProvider>().As<IBundleProvider, ICommonAssets>();
    container.Bind<FreeSpaceManager::FreeSpaceManager>().As<FreeSpaceManager::IFreeSpaceManager>();
    BindPacks(container);
    container.Bind<ComicsManager::ComicsManager>();
}

void PackManagerInstaller::BindPacks(Engine::Container& container) const {
    // Both this and the pack length are plain ints, so each needs an id to be told apart.
    // LevelPackVerificator asks for this one by the same id.
    container.BindValue(_countPack).WithId("CountPack");
    // Without a list asset a default LevelList stands in. The conditional yields a temporary,
    // which the const reference keeps alive until the end of the method.
    const auto& list = _levels ? *_levels : LevelSettingsManager::LevelList();
    // A field of 25 binds 25, whatever the list says; a field of 0 binds the list's own
    // LengthPack.
    container.BindValue(_lengthPack > 0 ? _lengthPack : list.LengthPack).WithId("LengthPack");
    // Only iOS reads the built-in packs as streaming assets; the other platforms read them as
    // files.
    const auto builtIn = Platform() == PlatformSyffix::IOS ? LoadMethod::StreamingAssets : LoadMethod::File;
    container.BindValue(PackLoaderOfflineService::Settings{_allLevelpack, builtIn});
    container.Bind<PackLoaderOnlineService>();
    container.Bind<PackLoaderOfflineService>();
    container.Bind<PackManager>()
        .As<ILevelScenes, LevelSettingsManager::ILevelSettingsProvider, ComicsManager::IComicsProvider>();
    // Just one of the collectors is bound, so IPackCollector has a single meaning for PackManager.
    if (_allLevelpack) {
        container.Bind<AllLevelPackCollector>().OnlyAs<IPackCollector>();
    } else {
        container.Bind<LevelPacksCollector>().OnlyAs<IPackCollector>();
    }
    container.Bind<LevelPackVerificator>();
}

}  // namespace Game::Managers::PackManager
