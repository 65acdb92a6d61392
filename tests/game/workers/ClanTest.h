/*
 * Declares the valley fixture and the input it runs with. Tests make workers and bushes at points
 * named by letters, let time pass with `Run`, and then ask `PlaceOf` where a worker is or read
 * `statuses` for how the tasks went.
 */
#pragma once

#include "game/level/Input.h"
#include "game/workers/clan/WorkerFacade.h"
#include "tests/game/workers/ClanLevel.h"

namespace Game::Level {

// The player's finger.
class FakeInput final : public IMapInput {
public:
    // The pointer is always down, at the zero position, with no UI in its way.
    bool IsPointerDown() const override { return true; }
    bool IsPointerOverUI() const override { return false; }
    Engine::Vec3 GetPointerPosition() const override { return {}; }
    bool IsUnderUI(const Engine::Vec2&) const override { return false; }
    bool IsUIBlocked() const override { return false; }
    bool IsObjectAllowed(const Engine::Object*) const override { return true; }
    // A touch never finds an object, so tests have to act on workers and targets directly.
    Engine::Object* FindTapped(Engine::Vec2) const override { return nullptr; }
    void SetFilters(const std::vector<Engine::Object*>&) override {}
};

// Real workers in a small valley: the hut H, the place before it A, and a path B C D E F.
class ClanTest : public ClanLevel {
protected:
    ClanTest();

    WorkerFacade& MakeWorker(char place, bool hasHome = true) {
        return Make("WorkerInstaller", "Worker", "WorkerView", place, hasHome);
    }
    WorkerFacade& Make(const std::string& installer, const std::string& type, const std::string& view,
                       char place, bool hasHome = true, const std::string& facade = "WorkerFacade");
    FakeTarget& MakeBush(char place, int workerCount = 1);

    void Run(double seconds);
    // Answers the first letter of the name of the way point found for his position, so points need
    // names that differ in it.
    char PlaceOf(const WorkerFacade& worker) {
        return graph->GetWayPoint(worker.GetTransform().Position())->GetObject().Name()[0];
    }

    // Null until the constructor has put the hut on the map; this pointer does not own it.
    FakeHut* hut = nullptr;
    FakeInput input;
    // In the order in which they were signalled, with the statuses of different tasks mixed.
    std::vector<ETaskStatus> statuses;
};

}  // namespace Game::Level
