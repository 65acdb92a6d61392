/*
 * Drops an object from the sky onto its place, once that place is free and the trigger allows it.
 * Until then it is hidden and off the path. Tick waits for both conditions and starts Fall once;
 * the tween sequence then shows the first state, moves it down and switches to the next state on
 * landing. After that Tick only watches for a completed ManyTapState, which moves the controller
 * on.
 */
#include "game/mapobjects/taps/MeteorStateController.h"

#include "engine/base/Random.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/taps/ManyTapState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(MeteorStateController, ForwardStateController);

namespace {

constexpr float fallHeight = 15;

}  // namespace

void MeteorStateController::Construct(Engine::TweenRunner& tweens, Engine::Random& random) {
    _tweens = &tweens;
    _random = &random;
}

void MeteorStateController::Fields(Engine::FieldVisitor& visit) {
    ForwardStateController::Fields(visit);
    visit("IsTrigger", _isTrigger)("DelayFalling", _delayFalling)("TimeFalling", _timeFalling)("Trigger",
                                                                                               _trigger);
}

void MeteorStateController::Initialize() {
    ForwardStateController::Initialize();
    GetCurrentState()->GetObject().SetActive(false);
    DetachFromPath();
    // This is where it will land. Fall moves the object into the sky, so the place has to be
    // stored before.
    _startPosition = OwnPosition();
}

void MeteorStateController::Tick() {
    ForwardStateController::Tick();
    // The flag is not cleared after landing. It keeps Fall from starting twice, and from then on
    // Tick only waits for the landed state to be broken.
    if (_isFalling) {
        auto* landed = CurrentAs<ManyTapState>();
        if (landed && landed->IsCompleted()) NextState();
        return;
    }
    // Without a waypoint there is nothing to wait for, and the place counts as free.
    bool isPlaceFree = !GetWayPoint() || GetWayPoint()->GetGameObjectsCount() == 0;
    if (isPlaceFree && IsTriggered()) Fall();
}

bool MeteorStateController::IsTriggered() const {
    // With `IsTrigger` set but no `Trigger` linked it does not wait.
    if (!_isTrigger || !_trigger) return true;
    auto* state = dynamic_cast<BaseState*>(_trigger->GetCurrentState());
    // A trigger without a current BaseState counts as still blocking, so the meteor keeps waiting.
    return state && !state->GetPathSettings().Attached;
}

void MeteorStateController::Fall() {
    _isFalling = true;
    Vec3 sky = _startPosition + Vec3{static_cast<float>(3 + _random->Below(4)), fallHeight, 0};
    // The callbacks use this object, so the sequence is tied to its lifetime.
    Engine::Sequence fall(GetObject().GetLifetime().GetToken());
    // The delay applies only without `IsTrigger`; with it the fall begins at once, whatever
    // `DelayFalling` says.
    fall.AppendInterval(_isTrigger ? 0 : _delayFalling)
        .AppendCallback([this, sky] {
            // The way is taken when the fall begins, not on landing; during the delay it is still
            // open.
            AttachToPath();
            // Placed in the sky before it is shown, or it would appear at its landing place first.
            GetTransform().SetPosition(sky);
            GetCurrentState()->GetObject().SetActive(true);
            PlaySpecial();
        })
        .Append(MoveAlong(GetTransform(), {_startPosition}, _timeFalling))
        .AppendCallback([this] {
            // PlaySpecial acts on the current state, so the switch comes first: the call above
            // belongs to the falling state, this one to the landed state.
            NextState();
            PlaySpecial();
        });
    _tweens->Play(fall);
}

// A whistle while it falls, then the impact.
void MeteorStateController::PlaySpecial() const {
    if (auto* state = CurrentAs<BaseState>()) state->PlaySpecial();
}

}  // namespace Game::MapObjects
