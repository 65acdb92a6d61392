#pragma once

#include <functional>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/IAIFacade.h"
#include "game/level/Input.h"

namespace Game::MapObjects {

using namespace Level;

class StateController;

// How the hammer takes over the taps on an object.
class IInputHandler {
public:
    virtual ~IInputHandler() = default;
    // Until it is stopped, a tap calls `callback` and does nothing else.
    virtual void StartBonus(std::function<void()> callback) = 0;
    virtual void StopBonus() = 0;
};

// Turns taps on a map object into orders for it, while the level is played.
class InputHandler : public Engine::Component, public IInputHandler {
public:
    void Construct(Engine::SignalBus& signalBus, ITaskManager& taskManager, StateController& object,
                   Managers::GameManager::GameManager& gameManager,
                   Managers::GameManager::GamePauseManager& gamePauseManager,
                   IDroppableTarget* droppableTarget, ITutorialOverlay* tutorial);
    void StartBonus(std::function<void()> callback) override;
    void StopBonus() override { _bonus = nullptr; }

protected:
    virtual void Subscribe();
    virtual void OnInputDown(const InputDownSignal& signal);
    virtual void OnWorkerDraged(const WorkerDragedSignal&) { _isDraged = true; }

    // Play goes on, or the hammer works on a paused game.
    bool CheckAbilityInput() const;
    // The object itself or its current state.
    bool CheckGameObject(const Engine::Object* touched) const;
    // A tutorial lets taps through though the game is paused.
    bool IsAdmitted(const Engine::Object* touched) const;
    bool IsStartHammerBonus() const { return _bonus != nullptr; }
    bool IsDraged() const { return _isDraged; }

    // A tap anywhere else puts an armed hammer away.
    void CancelHammerElsewhere();
    void EndDrag();
    void HitWithHammer();

    Engine::SignalBus& Signals() const { return *_signalBus; }
    ITaskManager& TaskManager() const { return *_taskManager; }
    StateController& Target() const { return *_object; }
    bool IsInDroppableState() const;

private:
    void OnWorkerDroped() { _isDraged = false; }

    Engine::SignalBus* _signalBus = nullptr;
    ITaskManager* _taskManager = nullptr;
    StateController* _object = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    IDroppableTarget* _droppableTarget = nullptr;
    ITutorialOverlay* _tutorial = nullptr;
    // Set while the hammer is armed on this object.
    std::function<void()> _bonus;
    bool _isDraged = false;
};

// A second tap lets go of the button.
class ClampedButtonInputHandler final : public InputHandler {
protected:
    void OnInputDown(const InputDownSignal& signal) override;
};

// While workers can be dropped on it, a tap calls the nearest one.
class DroppableInputHandler final : public InputHandler {
protected:
    void OnInputDown(const InputDownSignal& signal) override;
};

// Takes only workers who are dragged onto it.
class DroppableCustomInputHandler final : public InputHandler {
protected:
    void Subscribe() override;
    void OnInputDown(const InputDownSignal&) override {}
    void OnWorkerDraged(const WorkerDragedSignal& signal) override;

private:
    void OnInputPreDown(const InputPreDownSignal& signal);
    void OnInputUp();

    // It was refused: the drag ends with the next touch.
    bool _cancelDrag = false;
};

// A tap opens a choice; it leaves dragged workers alone.
class SelectInputHandler final : public InputHandler {
protected:
    void OnInputDown(const InputDownSignal& signal) override;
};

}  // namespace Game::MapObjects
