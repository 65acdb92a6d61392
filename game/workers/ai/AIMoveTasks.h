#pragma once

#include "engine/base/Weak.h"
#include "game/level/AITask.h"
#include "game/level/IAIFacade.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Walks the level's paths until there is no further waypoint. Without a way it ends at once.
class AIMoveTask : public AITask {
public:
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override { return !worker.GetMovementController().IsMoving(); }
    void Stop(IAIFacade& worker) override;

protected:
    explicit AIMoveTask(float moveType) : _moveType(moveType) {}

private:
    virtual void SetTarget(IAIFacade& worker) = 0;

    float _moveType;
};

class AIMoveToObjectTask final : public AIMoveTask {
public:
    AIMoveToObjectTask(Engine::Object& target, float moveType, bool inclusive)
        : AIMoveTask(moveType), _target(target), _inclusive(inclusive) {}

private:
    void SetTarget(IAIFacade& worker) override;

    Engine::Weak<Engine::Object> _target;
    bool _inclusive;
};

// To an object that several work on, each from a place of his own.
class AIMoveToPlaceTask final : public AIMoveTask {
public:
    AIMoveToPlaceTask(Engine::Object& target, IAITaskFactory::ChoosePlace choosePlace,
                      IAITaskFactory::Action cancelCallback)
        : AIMoveTask(0),
          _target(target),
          _choosePlace(std::move(choosePlace)),
          _cancelCallback(std::move(cancelCallback)) {}

    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    void SetTarget(IAIFacade& worker) override;

    Engine::Weak<Engine::Object> _target;
    IAITaskFactory::ChoosePlace _choosePlace;
    IAITaskFactory::Action _cancelCallback;
    bool _hasPlace = false;
    // He may stand for a moment before this step is done.
    bool _isDone = false;
};

class AIMoveToPositionTask final : public AIMoveTask {
public:
    // `cancelCallback` may be empty; it is called if the walk is cut short.
    AIMoveToPositionTask(const Engine::Vec3& target, float moveType, bool inclusive,
                         IAITaskFactory::Action cancelCallback)
        : AIMoveTask(moveType),
          _target(target),
          _inclusive(inclusive),
          _cancelCallback(std::move(cancelCallback)) {}

    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    void SetTarget(IAIFacade& worker) override { worker.GetMovementController().MoveTo(_target, _inclusive); }

    Engine::Vec3 _target;
    bool _inclusive;
    IAITaskFactory::Action _cancelCallback;
    bool _isDone = false;
};

class AITeleportToPositionTask final : public AITask {
public:
    explicit AITeleportToPositionTask(const Engine::Vec2& target) : _target(target) {}
    void Stop(IAIFacade& worker) override;

private:
    Engine::Vec2 _target;
};

// Flies straight to a place, whatever lies between.
class AIDragAndDropTask final : public AITask {
public:
    // It arrives within `epsilon` of the target.
    AIDragAndDropTask(const WorkTime& time, const Engine::Vec3& target, float speed, float epsilon)
        : _time(time), _target(target), _speed(speed), _epsilon(epsilon) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    const WorkTime& _time;
    Engine::Vec2 _target;
    float _speed;
    float _epsilon;
};

}  // namespace Game::Level
