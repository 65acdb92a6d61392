#include "tests/game/workers/TestContextInstaller.h"

#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/workers/tasks/TaskManager.h"

namespace Game::Level {

namespace {

class NoCancelCommands final : public ICancelCommandFactory {
    void Create(ECancelCommandType, IWorker&, const TaskPointer&) override {}
};

class NoClips final : public Managers::AudioManager::IAudioLoader {
    void LoadAudioClipAsync(const Engine::ClipName&, const Engine::Lifetime::Token&, OnClip) override {}
    void LoadResourcesAudioClipAsync(Entities::EResourceType, const Engine::Lifetime::Token&,
                                     OnClip) override {}
};

}  // namespace

void TestContextInstaller::InstallContext(Engine::Container& container, Engine::World& world,
                                          const nlohmann::ordered_json& workerPrefabs) {
    container.Bind<NoCancelCommands>().As<ICancelCommandFactory>();
    container.Bind<NoClips>().As<Managers::AudioManager::IAudioLoader>();
    const nlohmann::ordered_json context{
        {"name", "Context"},
        {"components",
         {{{"type", "BuildingManagerInstaller"}},
          {{"type", "InteractableManagerInstaller"}},
          {{"type", "WorkerManagerInstaller"}, {"WorkerPrefabs", workerPrefabs}},
          {{"type", "TaskManagerInstaller"}},
          {{"type", "AIInstaller"}}}}};
    auto& object = world.Instantiate(*Engine::ObjectTemplate::Parse(context.dump(), "Context"));
    for (auto* installer : object.FindAll<Engine::Installer>(true)) installer->InstallBindings(container);
}

}  // namespace Game::Level
