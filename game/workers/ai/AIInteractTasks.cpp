/*
 * Lets workers do timed or shared work on a target. In timed work each Tick takes the elapsed
 * time, scaled by a multiplier, off a timeout; AIInteractTask adds the messages to the target on
 * top of that. In shared work a CheckProgress callback decides when the work is over, while each
 * Tick tells the target that it was worked on. Stop serves both the finished and the interrupted
 * case, so it has to find out which of the two it is.
 */
#include "game/workers/ai/AIInteractTasks.h"

#include "engine/signals/SignalBus.h"
#include "game/level/PlayerFeedback.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

namespace {

// An object without an IFXSettingsProvider gets its effects at its own position.
Engine::Vec3 EffectPositionOf(const IInteractableTarget& target) {
    const auto* settings = target.GetObject().Find<IFXSettingsProvider>();
    return settings ? settings->GetFXPosition() : target.GetObject().GetTransform().Position();
}

}  // namespace

// The direction starts at the view's position if there is a view, since that may differ from the
// object's own. A target at (5, 2) and a view at (3, 2) give (2, 0), so he looks along x.
void FaceTarget(IAIFacade& worker, const IInteractableTarget& target, float interactionType) {
    auto& animation = worker.GetAnimationController();
    const auto* view = worker.GetViewController();
    const Engine::Vec2 from = view ? view->GetPosition() : worker.GetObject().GetTransform().Position();
    animation.SetDirection(Engine::Vec2(target.GetObject().GetTransform().Position()) - from);
    animation.SetState(EAIAnimationState::Working);
    animation.SetInteractAnimation(interactionType);
}

AISecondaryInteractTask::AISecondaryInteractTask(const WorkTime& time, Engine::SignalBus& signalBus,
                                                 float timeout, float interactionType,
                                                 IInteractableTarget& target, float multiplier)
    : _time(time),
      _signalBus(signalBus),
      _interactionType(interactionType),
      _target(target),
      _multiplier(multiplier),
      _timeout(timeout) {}

void AISecondaryInteractTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    _work.emplace();
    _signalBus.Subscribe<SpeedInteractUpdatedSignal>(
        *_work, [this, &worker](const SpeedInteractUpdatedSignal& signal) {
            // The signal names one worker but reaches the tasks of others too, hence the
            // comparison by address. The new value counts from the next Tick on; time already
            // worked off stays as it is.
            if (&signal.Facade == &worker) _multiplier = signal.Value;
        });
    // If the target has gone he doesn't turn, but the time still runs down as usual.
    if (_target) FaceTarget(worker, *_target.Get(), _interactionType);
}

bool AISecondaryInteractTask::Tick(IAIFacade&) {
    // With 6 seconds left and a multiplier of 2, a frame of 0.5 seconds takes off 1, so the work
    // lasts about 3 seconds.
    _timeout -= _time.DeltaTime() * _multiplier;
    return _timeout < 0;
}

void AISecondaryInteractTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    // Ends the subscription, whose handler holds this task and the worker by reference.
    _work.reset();
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

void AIInteractTask::Start(IAIFacade& worker) {
    AISecondaryInteractTask::Start(worker);
    if (auto* target = GetTarget()) target->OnInteractionStarted();
}

bool AIInteractTask::Tick(IAIFacade& worker) {
    if (!AISecondaryInteractTask::Tick(worker)) return false;
    // Stop reads this to tell finished work from work cut short.
    _isFinished = true;
    if (auto* target = GetTarget()) target->OnInteractionFinished(1);
    return true;
}

// The target hears of a cancellation only if Tick never got to the end. The booster effect is for
// finished work whose multiplier is above 1 at that moment: 1.5 shows it, 1 doesn't.
void AIInteractTask::Stop(IAIFacade& worker) {
    if (auto* target = GetTarget()) {
        auto* view = worker.GetViewController();
        if (!_isFinished) {
            target->OnInteractionCancelled();
        } else if (GetMultiplier() > 1 && view) {
            view->ShowBoosterEffect(EffectPositionOf(*target));
        }
    }
    AISecondaryInteractTask::Stop(worker);
}

// The remaining work time would be too short an answer for a worker who still has to carry
// something home, so the general one of AITask is given instead.
float AIInteractTask::LastTime() const {
    return _isCarryingHome ? AITask::LastTime() : AISecondaryInteractTask::LastTime();
}

AIInteractProgressPrimaryTask::AIInteractProgressPrimaryTask(float interactionType,
                                                             IInteractableTarget& target,
                                                             Action callbackSuccess, Action callbackFail,
                                                             CheckProgress checkProgress)
    : _interactionType(interactionType),
      _target(target),
      _callbackSuccess(std::move(callbackSuccess)),
      _callbackFail(std::move(callbackFail)),
      _checkProgress(std::move(checkProgress)) {}

void AIInteractProgressPrimaryTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    if (!_target) return;
    FaceTarget(worker, *_target.Get(), _interactionType);
    _target->OnInteractionStarted();
}

bool AIInteractProgressPrimaryTask::Tick(IAIFacade&) {
    // Without a target there is no progress to wait for; Stop then calls neither callback.
    if (!_target) return true;
    _target->OnInteractionProcessed("primary");
    return _checkProgress();
}

void AIInteractProgressPrimaryTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
    if (!_target) return;
    // Progress is asked again here, because Stop also comes when he is called away. Unfinished
    // work ends in the fail callback alone, and the target isn't told that it was finished.
    if (!_checkProgress()) return _callbackFail(worker);
    _callbackSuccess(worker);
    _target->OnInteractionFinished(1);
}

AIInteractProgressOtherTask::AIInteractProgressOtherTask(float interactionType, IInteractableTarget& target,
                                                         Action callback, CheckProgress checkProgress)
    : _interactionType(interactionType),
      _target(target),
      _callback(std::move(callback)),
      _checkProgress(std::move(checkProgress)) {}

void AIInteractProgressOtherTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    // The others may have finished while he was on his way. He then neither turns to the target
    // nor reports a start, and Stop leaves out the callback.
    _isTooLate = IsOver();
    if (_isTooLate) return;
    FaceTarget(worker, *_target.Get(), _interactionType);
    _target->OnInteractionStarted();
}

bool AIInteractProgressOtherTask::Tick(IAIFacade&) {
    if (_isTooLate || IsOver()) return true;
    _target->OnInteractionProcessed("other");
    // Asked a second time, since his own contribution may have been the last one needed.
    return IsOver();
}

void AIInteractProgressOtherTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
    // A target that has gone counts as over, so the callback is left for a worker who leaves while
    // there is still work to do.
    if (!_isTooLate && !IsOver()) _callback(worker);
}

}  // namespace Game::Level
