#include "tests/game/workers/ClanInstaller.h"

#include "engine/container/Container.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/workers/tasks/TaskManager.h"
#include "tests/drive/TestContextInstaller.h"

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

void InstallClan(Engine::Container& container, const nlohmann::ordered_json& workerPrefabs) {
    container.Bind<NoCancelCommands>().As<ICancelCommandFactory>();
    container.Bind<NoClips>().As<Managers::AudioManager::IAudioLoader>();
    Drive::TestContextInstaller::InstallContext(
        container, {{"components",
                     {{{"type", "BuildingManagerInstaller"}},
                      {{"type", "InteractableManagerInstaller"}},
                      {{"type", "WorkerManagerInstaller"}, {"WorkerPrefabs", workerPrefabs}},
                      {{"type", "TaskManagerInstaller"}},
                      {{"type", "AIInstaller"}}}}});
}

}  // namespace Game::Level
