#include "tests/game/workers/ClanLevel.h"

#include <nlohmann/json.hpp>

#include "engine/physics/ColliderSpace.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/flow/AlignManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/Bonuses.h"
#include "game/level/Input.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/LoadingSignals.h"
#include "tests/drive/TestContextInstaller.h"

namespace Game::Level {

namespace {

class NoCancelCommands final : public ICancelCommandFactory {
    // Orders are dropped, so in this level none can be taken back.
    void Create(ECancelCommandType, IWorker&, const TaskPointer&) override {}
};

class NoClips final : public Managers::AudioManager::IAudioLoader {
    // The callback is never called, so a sound that waits for its clip goes on waiting.
    void LoadAudioClipAsync(const Engine::ClipName&, const Engine::Lifetime::Token&, OnClip) override {}
    void LoadResourcesAudioClipAsync(Entities::EResourceType, const Engine::Lifetime::Token&,
                                     OnClip) override {}
};

}  // namespace

ClanLevel::ClanLevel() {
    // Started here so that `BindClan` can bind its saves into the level's container.
    saves.Start();
    signals.Declare<Managers::GameManager::GameStateChangedSignal>();
    signals.Declare<Managers::GameManager::GamePauseChangedSignal>();
    signals.Declare<UI::LoadingLevelPrepareSignal>();
    signals.Declare<Managers::SaveManager::ProfileReplacedSignal>();
    signals.Declare<Managers::AudioManager::AudioSettingsUpdatedSignal>();
    signals.Declare<ResourceChangedSignal>();
    signals.Declare<InputOverSignal>();
    signals.Declare<InputPreDownSignal>();
    signals.Declare<UpdateBonusSignal>();
}

void ClanLevel::BindClan(const ResourceStacks& stock, const nlohmann::ordered_json& workerPrefabs) {
    engine.BindInstance(clock);
    engine.BindInstance(world);
    engine.BindInstance(world.CreateObject("Level"));
    // `graph` is dereferenced here, which is why the paths must exist already.
    engine.BindInstance<IPathGraph>(*graph);
    engine.BindInstance(saves.Saves());
    engine.BindInstance(device);
    engine.BindInstance(tweens);
    engine.BindInstance(random);
    engine.Bind<Engine::ColliderSpace>();
    engine.BindInstance(gameManager);
    engine.Bind<Managers::GameManager::GamePauseManager>();
    engine.Bind<Managers::AudioManager::AudioSettings>();
    engine.Bind<Managers::AudioManager::AudioManager>();
    engine.Bind<Managers::AlignManager::AlignManager>();
    engine.BindValue(Managers::LevelSettingsManager::PlayedLevel());
    // The stock is captured by copy, because the factory runs later, when the manager is first
    // needed. A caller may pass a temporary, as in `BindClan({}, ...)`, which is gone by then.
    engine.Bind<ResourceManager>().As<IResourceManager>().From([stock](Engine::Container& container) {
        return std::make_unique<ResourceManager>(container.Signals(), stock);
    });
    engine.Bind<NoCancelCommands>().As<ICancelCommandFactory>();
    engine.Bind<NoClips>().As<Managers::AudioManager::IAudioLoader>();
    // The JSON has the shape of a context's content. In these braces a list of name and value
    // pairs becomes an object, and a list of such objects an array.
    Drive::TestContextInstaller::InstallContext(
        engine, {{"components",
                  {{{"type", "BuildingManagerInstaller"}},
                   {{"type", "InteractableManagerInstaller"}},
                   {{"type", "WorkerManagerInstaller"}, {"WorkerPrefabs", workerPrefabs}},
                   {{"type", "TaskManagerInstaller"}},
                   {{"type", "AIInstaller"}}}}});
}

}  // namespace Game::Level
