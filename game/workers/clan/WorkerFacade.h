/*
 * Declares the one component through which the level, the AI, the hints and the input reach a
 * worker, each by an interface of its own. Template data comes in through Fields and the working
 * parts through Construct; the methods then join the two, as when a task picks a clip from the
 * current skin. The parts are borrowed, not owned.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/audio/AudioClip.h"
#include "game/core/audio/AudioManager.h"
#include "game/level/Hints.h"
#include "game/level/IAIFacade.h"
#include "game/level/IWorker.h"
#include "game/level/Input.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/Task.h"
#include "game/workers/Forward.h"

namespace Game::Level {

class AnimationController;
class WorkerModel;
class WorkerMovementController;
class WorkerPlayingHandler;
class WorkerView;

// One look of a worker, and what he says when he is sent to work.
struct WorkerSkin {
    std::string Name;
    std::vector<Engine::Asset<Engine::AudioClip>> RunTaskClips;

    // The strings are the keys under which the values are stored, so renaming one cuts it off from
    // existing data.
    void Fields(Engine::FieldVisitor& visit) { visit("Name", Name)("RunTaskClips", RunTaskClips); }
};

// The root of each worker's template, and all that the game knows of him. His own context holds what he is
// made of.
class WorkerFacade : public Engine::Component,
                     public IWorker,
                     public IAIFacade,
                     public IHintProvider,
                     public IBounds,
                     public IInputProvider {
public:
    // Takes references for what he cannot do without, and a pointer for the playing handler, which
    // may be null.
    void Construct(WorkerModel& model, WorkerView& view, WorkerController& controller,
                   WorkerMovementController& movement, AnimationController& animation,
                   WorkerPlayingHandler* playingHandler, Managers::AudioManager::AudioManager& audioManager,
                   Engine::Random& random);
    void Fields(Engine::FieldVisitor& visit) override;
    // The walking sound is a loop and would not end by itself, so it has to be stopped when he
    // goes.
    void OnDestroy() override { StopMoveAudio(); }

    // These three dereference at once and are valid only after Construct.
    WorkerModel& GetModel() const { return *_model; }
    WorkerView& GetView() const { return *_view; }
    WorkerMovementController& GetMovement() const { return *_movement; }
    // Null for one who cannot be touched.
    Engine::Collider* GetCollider() const;
    // Null before he was in one.
    IWorkerProviderBuilding* GetHome() const { return _home; }

    void Sad();
    void PlayMoveAudio();
    void StopMoveAudio();

    // ---- IWorker
    EWorkerType GetWorkerType() const override { return _workerType; }
    EWorkerState GetWorkerState() const override;
    // Picks the skin by the index modulo the number of skins. Until then RunTask has no clips to
    // choose from.
    void SetWorkerIndex(int index) override;
    void RunTask(const TaskPointer& task) override;
    void StartExitSequence(Engine::Object* exitTarget, float danceSeconds) override;
    void GoToSpawnPoint(const Engine::Vec3& point) override;
    // Does more than drop the task: it also sends him home.
    void CancelTask() override;
    TaskPointer GetCurrentTask() const override;
    float GetLastTimeCurrentTask() const override;
    float GetSpeed() const override;
    void SetSpeedMultiplier(float multiplier) override;
    void SetTotemMultiplier(ETotemType type, float multiplier) override;
    const IconStack& GetIconStack() const override { return _iconStack; }
    // True only while the playing handler has noted a closed way that it has not dealt with yet.
    bool IsWorkerBlocked() const override;
    bool IsWorkerInBuilding() const override;
    // Remembers the building as his home and marks him InBuilding. It does not hide him;
    // WorkerExit does make him visible again.
    void WorkerEnter(IWorkerProviderBuilding& building) override;
    void WorkerExit() override;
    bool IsContainsResources() const override;
    WayPoint* GetLatestWayPoint() const override;

    // ---- IAIFacade
    IAIMovementController& GetMovementController() const override;
    // A pointer, unlike its two neighbours, so callers of the interface have to reckon with null.
    IAIViewController* GetViewController() const override;
    IAIAnimationController& GetAnimationController() const override;

    // ---- How others point at him
    bool IsShowingHint() const override { return true; }
    void OnHintShown(IHint& hint) override;
    Engine::Vec3 GetHintPosition(EHintPositionType type) const override;
    Bounds GetBounds() const override;
    EInputType GetInputType() const override { return EInputType::Worker; }

private:
    EWorkerType _workerType = EWorkerType::Worker;
    IconStack _iconStack;
    // The order matters, as SetWorkerIndex chooses by position.
    std::vector<WorkerSkin> _skins;
    Engine::Asset<Engine::AudioClip> _movingClip;
    Engine::Asset<Engine::AudioClip> _winClip;

    WorkerModel* _model = nullptr;
    WorkerView* _view = nullptr;
    WorkerController* _controller = nullptr;
    WorkerMovementController* _movement = nullptr;
    AnimationController* _animation = nullptr;
    WorkerPlayingHandler* _playingHandler = nullptr;
    Managers::AudioManager::AudioManager* _audioManager = nullptr;
    Engine::Random* _random = nullptr;

    // Homes stay for the whole level.
    IWorkerProviderBuilding* _home = nullptr;
    // Points into _skins. Adding or removing skins after SetWorkerIndex could leave it dangling,
    // so the list has to stay as it is from then on.
    const WorkerSkin* _skin = nullptr;
    // The running walk loop; empty when none was started or it has been stopped.
    Engine::Weak<Managers::AudioManager::PlayableAudio> _moveAudio;
};

}  // namespace Game::Level
