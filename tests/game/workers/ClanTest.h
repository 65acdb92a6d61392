#pragma once

#include "engine/audio/AudioDevice.h"
#include "engine/base/Random.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Input.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/tasks/ResourceManager.h"
#include "game/workers/tasks/TaskManager.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/game/workers/TestLevel.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Level {

// The player's finger.
class FakeInput final : public IMapInput {
public:
    bool IsPointerDown() const override { return true; }
    bool IsPointerOverUI() const override { return false; }
    Engine::Vec3 GetPointerPosition() const override { return {}; }
    bool IsUnderUI(const Engine::Vec2&) const override { return false; }
    bool IsUIBlocked() const override { return false; }
    bool IsObjectAllowed(const Engine::Object*) const override { return true; }
    Engine::Object* FindTapped(Engine::Vec2) const override { return nullptr; }
    void SetFilters(const std::vector<Engine::Object*>&) override {}
};

// Real workers in a small valley: the hut H, the place before it A, and a path B C D E F.
class ClanTest : public TestLevel {
protected:
    ClanTest();

    WorkerFacade& MakeWorker(char place, bool hasHome = true) {
        return Make("WorkerInstaller", "Worker", "WorkerView", place, hasHome);
    }
    WorkerFacade& Make(const std::string& installer, const std::string& type, const std::string& view,
                       char place, bool hasHome = true, const std::string& facade = "WorkerFacade");
    FakeTarget& MakeBush(char place, int workerCount = 1);

    void Run(double seconds);
    char PlaceOf(const WorkerFacade& worker) {
        return graph->GetWayPoint(worker.GetTransform().Position())->GetObject().Name()[0];
    }
    int Food() { return engine.Resolve<IResourceManager>().GetResourceCount(EResourceType::Food); }
    ITaskManager& Tasks() { return engine.Resolve<ITaskManager>(); }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    TestSupport::SavingRoot saves{folder.Path()};
    Engine::AudioDevice device{Engine::AudioOutputKind::Silent};
    Engine::TweenRunner tweens;
    Engine::Random random{1};
    Managers::GameManager::GameManager gameManager;
    FakeHut* hut = nullptr;
    FakeInput input;
    std::vector<ETaskStatus> statuses;

private:
    void DeclareSignals();
    void BindServices();
};

}  // namespace Game::Level
