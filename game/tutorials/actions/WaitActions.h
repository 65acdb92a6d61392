#pragma once

#include "engine/Forward.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/tutorials/graph/GraphAction.h"

namespace Game::FSMCustom {

// Is finished while the level can pay for a map object or has workers who get there, or both; and has for a
// moment, since workers look free between two orders. So the next state can ask for an order, and a tap gives
// it. An object that is gone, or asks for nothing, is not waited for. Once it has left the state in which the
// waiting began, "GONE" is sent instead: what the lesson would say of it is true no more.
class ObjectWait : public GraphAction {
public:
    void Construct(const Level::IResourceManager& resourceManager, const Level::ITaskManager& taskManager,
                   const Level::IBonusManager& bonusManager,
                   const Managers::GameManager::GamePauseManager& gamePauseManager,
                   const Level::IMapInput& mapInput, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override { visit("WatchedObject", _watchedObject); }
    void CheckContent(Engine::ContentReport& report) const override;
    std::vector<std::string_view> GetEvents() const override;
    bool IsFinished() const override;

protected:
    void OnEnter() override;
    void OnTick() override;
    virtual bool IsReady() const = 0;
    bool HasResources() const;
    // Free now, with an open way.
    bool HasWorkers() const;
    // Somebody is inside who can be called back.
    bool IsManned() const;

private:
    const Level::IState* GetCurrentState() const;
    bool IsReadyNow() const;
    bool IsHammerArmed() const;

    const Level::IResourceManager* _resourceManager = nullptr;
    const Level::ITaskManager* _taskManager = nullptr;
    const Level::IBonusManager* _bonusManager = nullptr;
    const Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    const Level::IMapInput* _mapInput = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::Object> _watchedObject;
    // When the waiting began.
    const Level::IState* _state = nullptr;
    float _readySeconds = 0;
};

class WaitForObjectAviability final : public ObjectWait {
    bool IsReady() const override { return HasResources() && HasWorkers(); }
};

class WaitResourcesForObject final : public ObjectWait {
    bool IsReady() const override { return HasResources(); }
};

class WaitWorkerForObject final : public ObjectWait {
    bool IsReady() const override { return HasWorkers(); }
};

class WaitForCrew final : public ObjectWait {
    bool IsReady() const override { return IsManned(); }
};

// Asks whether a map object can be worked on, and sends one event or the other. It also says no where
// somebody was sent already, unless `AcceptsOrdered`.
class CheckIntetactableTagret final : public GraphAction {
public:
    void Construct(const Level::ITaskManager& taskManager) { _taskManager = &taskManager; }
    void Fields(Engine::FieldVisitor& visit) override;
    std::vector<std::string_view> GetEvents() const override { return {_sendTrueEvent, _sendFalseEvent}; }

protected:
    void OnEnter() override;

private:
    bool IsOrdered() const;

    const Level::ITaskManager* _taskManager = nullptr;
    bool _acceptsOrdered = false;
    Engine::Link<Engine::Object> _target;
    std::string _sendTrueEvent;
    std::string _sendFalseEvent;
};

// Follows work that the player has to help by tapping: it begins, comes to nothing, or is done.
class WatchTapping final : public GraphAction {
public:
    void Fields(Engine::FieldVisitor& visit) override { visit("TargetObject", _target); }
    void CheckContent(Engine::ContentReport& report) const override;
    std::vector<std::string_view> GetEvents() const override;

protected:
    void OnEnter() override;
    void OnTick() override;

private:
    Engine::Link<Engine::Object> _target;
    bool _isTapped = false;
};

// Waits until an object can begin anew, and lets it.
class ResetObjectProvider final : public GraphAction {
public:
    void Fields(Engine::FieldVisitor& visit) override { visit("TargetObject", _targetObject); }
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnTick() override;

private:
    Engine::Link<Engine::Object> _targetObject;
};

// Lets some time pass.
class Wait final : public GraphAction {
public:
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Fields(Engine::FieldVisitor& visit) override { visit("Seconds", _seconds); }

protected:
    void OnEnter() override { _rest = _seconds; }
    void OnTick() override;

private:
    const Engine::Clock* _clock = nullptr;
    float _seconds = 1;
    float _rest = 0;
};

}  // namespace Game::FSMCustom
