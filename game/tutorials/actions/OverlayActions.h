#pragma once

#include <optional>

#include "engine/fields/ContentName.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/level/IWorker.h"
#include "game/rules/Forward.h"
#include "game/tutorials/graph/GraphAction.h"
#include "game/tutorials/overlay/TutorialStep.h"
#include "game/windows/Forward.h"

namespace Game::UI {
class UIGoalDisplay;
class UIResourceDisplay;
}  // namespace Game::UI

// What a graph can show over the level. Each opens the tutorial's window when its state is entered and
// finishes when the player has ended the step. While the game is paused for something else, it waits. Without
// its target it shows nothing and stays unfinished.
namespace Game::FSMCustom {

using UI::EArrowType;
using UI::ETutorialState;
using UI::TutorialStep;

class OverlayAction : public GraphAction {
public:
    void Construct(UI::GameWindowManager& windowManager,
                   const Managers::GameManager::GamePauseManager& gamePauseManager);
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnTick() override;
    // Adds the sentence, and finishes at the end of the step unless it says otherwise.
    void ShowOverlay(TutorialStep step);

private:
    void ShowWaiting();

    UI::GameWindowManager* _windowManager = nullptr;
    const Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    Engine::TextKey _message;
    // Not shown yet.
    std::optional<TutorialStep> _waiting;
};

// Points at one object, or at what needs none: the time bar, the new bonus.
class TutorialFSMProvider : public OverlayAction {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnEnter() override;
    // The place that the step points at besides; only with a target.
    virtual Engine::Vec3 GetPlace(const Engine::Object&) const { return {0, 0, 0}; }
    Engine::Object* GetTarget() const { return _targetObject.Get(); }

private:
    Engine::Link<Engine::Object> _targetObject;
    ETutorialState _state = ETutorialState::AnyClick;
    EArrowType _arrow = EArrowType::DownRight;
    // The one that calls back whoever is inside.
    bool _isAboutCross = false;
};

// An object, and the goal that it counts for.
class TutorialGoalFSMProvider final : public TutorialFSMProvider {
public:
    void Construct(const UI::UIGoalDisplay& goalDisplay,
                   const Managers::GoalManager::GoalManager& goalManager);

protected:
    Engine::Vec3 GetPlace(const Engine::Object& target) const override;

private:
    const UI::UIGoalDisplay* _goalDisplay = nullptr;
    const Managers::GoalManager::GoalManager* _goalManager = nullptr;
};

// An object, and the counter of what it costs, which flashes.
class TutorialHintAndResourceFSMProvider final : public OverlayAction {
public:
    void Construct(const UI::UIResourceDisplay& resourceDisplay) { _resourceDisplay = &resourceDisplay; }
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnEnter() override;

private:
    const UI::UIResourceDisplay* _resourceDisplay = nullptr;
    Engine::Link<Engine::Object> _targetObject;
};

// A worker who is to be dragged onto an object.
class TutorialDragAndDropFSMProvider final : public OverlayAction {
public:
    void Construct(const Level::IWorkerManager& workerManager) { _workerManager = &workerManager; }
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnEnter() override;

private:
    const Level::IWorkerManager* _workerManager = nullptr;
    Engine::Link<Engine::Object> _dropTargetObject;
};

// The gold star on the time bar.
class TutorialStarFSMProvider final : public OverlayAction {
protected:
    void OnEnter() override;
};

// The first thing that lies on the ground to be picked up, a moment after it has come.
class TutorialTapFSMProvider final : public OverlayAction {
public:
    void Construct(Engine::SignalBus& signalBus, const Engine::Clock& clock);

protected:
    void OnTick() override;

private:
    void OnInteractableCreated(const Level::InteractableCreatedSignal& signal);

    const Engine::Clock* _clock = nullptr;
    // The next one if it was picked up too soon.
    Engine::Weak<Engine::Object> _tapObject;
    float _time = 0;
    bool _isShown = false;
};

// Two objects that are to be given to workers, or only looked at.
class TutorialTwoObjectFSMProvider final : public OverlayAction {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnEnter() override;

private:
    Engine::Link<Engine::Object> _firstTargetObject;
    Engine::Link<Engine::Object> _secondTargetObject;
    bool _isTargetClick = true;
    EArrowType _firstArrow = EArrowType::DownRight;
    EArrowType _secondArrow = EArrowType::DownRight;
};

// An object, and the place of another one.
class TutorialTwoTargetFSMProvider final : public OverlayAction {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

protected:
    void OnEnter() override;

private:
    Engine::Link<Engine::Object> _oneTargetObject;
    Engine::Link<Engine::Object> _twoTargetObject;
    ETutorialState _state = ETutorialState::GoalAnyClick;
};

// A worker who is to be tapped.
class TutorialWorkerFSMProvider final : public OverlayAction {
public:
    void Construct(const Level::IWorkerManager& workerManager) { _workerManager = &workerManager; }
    void Fields(Engine::FieldVisitor& visit) override;

protected:
    void OnEnter() override;

private:
    const Level::IWorkerManager* _workerManager = nullptr;
    Level::EWorkerType _workerType = Level::EWorkerType::Worker;
    EArrowType _arrow = EArrowType::DownRight;
};

}  // namespace Game::FSMCustom
