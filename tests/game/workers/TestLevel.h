/*
 * Lets tests of workers and paths run on a small real path graph, with fakes in place of workers,
 * map objects and huts. A test first builds the network with MakePaths or MakeRow, and after that
 * puts components on its points by letter, since looking up a point goes through the graph. The
 * fakes answer from public fields, so a test changes what the code under test sees by writing to a
 * field between two calls. World, signal bus and clock are shared by the graph and by whatever a
 * test builds on top.
 */
#pragma once

#include <gtest/gtest.h>

#include <limits>
#include <string>
#include <vector>

#include "engine/base/TypeName.h"
#include "engine/container/Container.h"
#include "engine/time/Clock.h"
#include "game/level/IBuilding.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/Task.h"
#include "game/level/TaskSignals.h"
#include "game/workers/paths/PathGraph.h"
#include "tests/drive/TestPathUtils.h"

namespace Game::Level {

// Does nothing by himself: tests say how long he stays busy.
class FakeWorker final : public Engine::Component, public IWorker {
public:
    EWorkerType GetWorkerType() const override { return type; }
    EWorkerState GetWorkerState() const override { return state; }
    void SetWorkerIndex(int) override {}
    // Takes the task and turns busy, but nothing here ever ends it: he stays so until CancelTask
    // is called or the test writes the state itself.
    void RunTask(const TaskPointer& newTask) override {
        task = newTask;
        state = EWorkerState::Busy;
    }
    void StartExitSequence(Engine::Object*, float) override {}
    void GoToSpawnPoint(const Engine::Vec3&) override {}
    // Frees him whatever he was doing, and counts each call, even one without a task.
    void CancelTask() override {
        task = nullptr;
        state = EWorkerState::Free;
        ++cancelled;
    }
    TaskPointer GetCurrentTask() const override { return task; }
    float GetLastTimeCurrentTask() const override { return lastTime; }
    float GetSpeed() const override { return speed; }
    void SetSpeedMultiplier(float) override {}
    void SetTotemMultiplier(ETotemType, float) override {}
    const IconStack& GetIconStack() const override { return icons; }
    bool IsWorkerBlocked() const override { return isBlocked; }
    // Derived from the state, so a test puts him inside by setting InBuilding and needs no second
    // flag.
    bool IsWorkerInBuilding() const override { return state == EWorkerState::InBuilding; }
    void WorkerEnter(IWorkerProviderBuilding&) override {}
    void WorkerExit() override {}
    bool IsContainsResources() const override { return carries; }
    WayPoint* GetLatestWayPoint() const override { return nullptr; }

    EWorkerType type = EWorkerType::Worker;
    EWorkerState state = EWorkerState::Free;
    TaskPointer task;
    // The largest float, so a worker whose time was not set looks busy beyond whatever limit a
    // caller compares it with. Tests that want him chosen have to lower it.
    float lastTime = std::numeric_limits<float>::max();
    float speed = 1;
    bool isBlocked = false;
    bool carries = false;
    int cancelled = 0;
    IconStack icons;
};

// A map object with one state.
class FakeTarget : public Engine::Component,
                   public ITaskTarget,
                   public IInteractableTarget,
                   public IPathBlockedProvider,
                   public IBalanceSettingsProvider,
                   public IResourceProvider {
public:
    bool IsAllWorkersAtOnce() const override { return true; }
    ECancelCommandType GetCancelType() const override { return cancelType; }
    bool IsCheckPathToTarget() const override { return checksPath; }
    // Who is needed, how many, at what cost and for what gain all come from the one balance below,
    // so these answers cannot disagree with GetBalanceSettings.
    EWorkerType GetWorkerType() const override { return balance.WorkerType; }
    EHandleType GetHandleType() const override { return balance.HandleType; }
    int GetWorkerCount() const override { return balance.WorkerCount; }
    ResourceStacks GetRequireResourceStack() const override { return balance.Cost; }
    const Entities::BalanceSettings* GetBalanceSettings() const override { return &balance; }

    void OnInteractionStarted() override { ++started; }
    void OnInteractionProcessed(std::string_view) override {}
    void OnInteractionFinished(int) override {}
    void OnInteractionCancelled() override {}
    // One flag answers all three questions, so this fake cannot be at work and closed to new
    // interaction at once. Being available is a separate flag.
    bool IsInteractable() const override { return isInteractable; }
    bool IsInteractableOrWorking() const override { return isInteractable; }
    bool IsInteractableOrWorkingForDeadlockManager() const override { return isInteractable; }
    bool IsAvailable() const override { return isAvailable; }
    bool IsAvailableForDeadlockManager() const override { return isAvailable; }
    bool IsProvideCustomPipeline() const override { return false; }
    void ProvisionCustomPipeline(IAIController&, const TaskPointer&, IAIFacade&, float, bool) override {}

    bool IsPathWillUnblocked() const override { return willUnblock; }
    bool IsPathWillBeUnlockedDuringGameplay() const override { return willUnblock; }
    ResourceStacks GetProvidedResources() const override { return balance.Give; }
    ResourceStacks GetProvidedResourcesForDeadlockManager() const override { return balance.Give; }
    // The same stacks as GetProvidedResources, so both ways of asking give one answer.
    DropResources GetDropResources() const override { return {balance.Give, false}; }

    Entities::BalanceSettings balance;
    ECancelCommandType cancelType = ECancelCommandType::Task;
    bool checksPath = true;
    bool isInteractable = true;
    bool isAvailable = true;
    bool willUnblock = true;
    int started = 0;
};

class FakeHut final : public Engine::Component, public IWorkerProviderBuilding {
public:
    bool IsProvideWorkers() const override { return true; }
    EWorkerType GetProvidedWorkerType() const override { return EWorkerType::Worker; }
    void WorkerEnter(IWorker&) override {}
    void WorkerExit(IWorker&) override {}
    int WorkerCount() const override { return 1; }
    int WorkerInBuildingCount() const override { return 0; }
    std::vector<Engine::Vec3> GetWorkerPositions() const override { return {}; }
    // The place without regard to who asks is the origin; only the overload for a certain worker
    // is moved by 0.3 along y, which lets a test tell the two apart.
    Engine::Vec3 GetWorkerPosition(int) const override { return {0, 0, 0}; }
    // Beside the waypoint.
    Engine::Vec3 GetWorkerPosition(const IWorker&) const override { return {0, 0.3f, 0}; }
};

// A level that is nothing but a network of paths, for tests to put things on.
class TestLevel : public testing::Test {
protected:
    using Point = TestPathUtils::Point;

    // The signal is declared before MakePaths hands the bus to a graph.
    TestLevel() { signals.Declare<PathChangedSignal>(); }

    // Each link is two names of one letter: "AB".
    void MakePaths(const std::vector<Point>& points, const std::vector<std::string>& links) {
        std::vector<TestPathUtils::Link> pairs;
        // The first letter is one end and all the rest the other: "AB" becomes A and B, while
        // "ABC" would look for a point called BC.
        for (auto& link : links) pairs.emplace_back(link.substr(0, 1), link.substr(1));
        // A second call replaces the graph. The new one is built before the old one is released,
        // and points made earlier stay in the world.
        graph =
            std::make_unique<PathGraph>(TestPathUtils::CreateWayPoints(world, points, pairs), signals, clock);
    }
    // So many points in a row, one unit apart, named from A.
    void MakeRow(int length) {
        std::vector<Point> points;
        std::vector<std::string> links;
        for (int i = 0; i < length; ++i) {
            // Letters follow the index, so a row of 3 gives A at 0, B at 1 and C at 2, with the
            // links "AB" and "BC". Beyond 26 the names are no longer capital letters.
            const char name = static_cast<char>('A' + i);
            points.push_back({std::string(1, name), {i, 0}});
            // The braces make a string of the two characters. The first point has nobody before it
            // and gets no link of its own.
            if (i > 0) links.push_back({static_cast<char>(name - 1), name});
        }
        MakePaths(points, links);
    }

    // Goes through the graph until it returns null, and compares only the first letter of each
    // name. The result is -1 if no point has it.
    int Index(char name) const {
        for (int i = 0; auto* point = graph->GetWayPoint(i); ++i) {
            if (point->GetObject().Name()[0] == name) return i;
        }
        return -1;
    }
    // The letter has to be on the graph, as the result of Index is used without a check.
    WayPoint& PointAt(char name) const { return *graph->GetWayPoint(Index(name)); }
    // "ABC"
    static std::string Names(const Path& path) {
        std::string names;
        for (auto* point : path.WayPoints) names += point->GetObject().Name();
        return names;
    }

    // The object gets its position and its attachment before the component is added, so T finds
    // both settled. Attaching is what puts a thing in the way of walkers; a worker is usually put
    // down without it. The reference belongs to the world's object and ends with it.
    template <class T>
    T& Put(char point, bool isAttached) {
        auto& object = world.CreateObject(Engine::TypeName<T>());
        object.GetTransform().SetPosition(PointAt(point).Position());
        if (isAttached) graph->ToggleGameObjectAttachment(PointAt(point), object, true);
        return object.template Add<T>();
    }

    Engine::Container engine{"engine"};
    Engine::World world{engine};
    Engine::SignalBus& signals = engine.Signals();
    Engine::Clock clock{0};
    // Declared last and so destroyed first, while the bus, the clock and the world it was built
    // with are still there.
    std::unique_ptr<PathGraph> graph;
};

}  // namespace Game::Level
