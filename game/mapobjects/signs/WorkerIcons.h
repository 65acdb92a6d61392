#pragma once

#include <utility>
#include <vector>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/level/IWorker.h"

namespace Game::MapObjects {

using namespace Level;

class StateController;
class WorkerBuilding;

// Stands for one worker at his hut, in one of two looks.
class WorkerIcon final : public Engine::Component {
public:
    enum class EState { Disable, Enable };

    void Fields(Engine::FieldVisitor& visit) override;

    void SetParametrs(const Engine::Vec3& position, const IconStack& icons);
    void SetPosition(const Engine::Vec3& position);
    void SetIcon(const IconStack& icons);
    void Enable();
    void Disable();
    // Whatever its state, which stays.
    void Unvisible();
    EState GetState() const { return _state; }

private:
    void Show(bool enable, bool disable);

    Engine::Link<Engine::SpriteRenderer> _enable;
    Engine::Link<Engine::SpriteRenderer> _disable;
    EState _state = EState::Disable;
};

// The row of icons at a hut, those of free workers first. They are hidden until somebody says who has come
// in.
class WorkerIconController final : public Engine::Component {
public:
    void Construct(StateController& workerBuilding);
    void Awake() override;

    // He gets an icon if one is left.
    void OnWorkerEnter(IWorker& worker);
    void OnWorkerBusy(IWorker& worker);
    void OnWorkerFree(IWorker& worker);
    void SortIcons();

private:
    using Row = std::vector<std::pair<const IWorker*, WorkerIcon*>>;

    WorkerIcon* Find(const IWorker& worker) const;

    std::vector<WorkerIcon*> _workerIcons;
    // Null if the object is no hut.
    WorkerBuilding* _workerBuilding = nullptr;
    Row _row;
};

}  // namespace Game::MapObjects
