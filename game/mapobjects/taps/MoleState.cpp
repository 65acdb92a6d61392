/*
 * Moves a mole between two holes and blocks only the one where it is up. Molehills owns the cycle:
 * a hit starts a timer, its end hides the mole and frees the waypoint, and after a delay the other
 * state is entered and its waypoint blocked. MoleState only animates the size, growing after Enter
 * and shrinking after a hit. `_wayPoints` has to match the order of the states, because the
 * current state's index picks the waypoint.
 */
#include "game/mapobjects/taps/MoleState.h"

#include <stdexcept>

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IPathGraph.h"
#include "game/level/WayPoint.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(MoleState, TapableState);
BRENNVALE_COMPONENT(Molehills, StateController);

void MoleState::CheckContent(Engine::ContentReport& report) const {
    CheckBalance(
        report, [](auto& balance) { return balance.InteractionTime > 0; },
        "needs an InteractionTime above 0");
}

void MoleState::SetSize(float part) {
    _size = part;
    GetTransform().SetLocalScale(_scale * part);
}

void MoleState::Enter() {
    _stage = EState::Unearthing;
    // A hit may have left a smaller scale here, so full size is restored before it grows from 0.
    _scale = {1, 1};
    SetSize(0);
}

void MoleState::OnInteractionStarted() {
    TapableState::OnInteractionStarted();
    _stage = EState::Burying;
    // The scale of the moment becomes the new full size, so a mole hit while growing shrinks from
    // there without a jump. Hit at 0.4, it keeps 0.4 as `_scale`, and at half of `_size` it shows
    // 0.2.
    _scale = GetTransform().LocalScale();
    SetSize(1);
}

void MoleState::Tick() {
    // With an InteractionTime of 2, a frame of 0.1 seconds moves it by 0.05. The time is a divisor
    // and has to be above 0.
    float step = static_cast<float>(_clock->DeltaTime()) / GetBalanceSettings()->InteractionTime;
    if (_stage == EState::Unearthing) {
        // The clamp gives exactly 1, which the comparison below relies on.
        SetSize(std::min(_size + step, 1.f));
        if (_size == 1) _stage = EState::AboveAGround;
    } else if (_stage == EState::Burying) {
        SetSize(_size - step);
        if (_size > 0.01f) return;
        _stage = EState::Underground;
        SetSize(1);
    }
}

void MoleState::OnInteractionFinished(int multiplier) {
    TapableState::OnInteractionFinished(multiplier);
    // While this flag is set, Molehills turns a new hit away, so it has to be cleared before this
    // hole's next turn.
    SetInteraction(false);
    SetSize(1);
}

// ---- Molehills

void Molehills::Construct(Engine::TweenRunner& tweens, const Engine::Clock& clock) {
    _tweens = &tweens;
    _clock = &clock;
}

void Molehills::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("DelayMoleUnderground", _delayMoleUnderground);
}

void Molehills::Initialize() {
    StateController::Initialize();
    KeepStates<TapableState>();
    FindWayPoints();
    // Taken off both waypoints first, then put back on the current one, so that only one hole
    // blocks the way.
    for (auto* point : _wayPoints) PathGraph().ToggleGameObjectAttachment(*point, GetObject(), false);
    ToggleHole(true);
    ForEachState<TapableState>(
        [this](TapableState& state) { state.SetAttached(&state == GetCurrentState()); });
}

void Molehills::FindWayPoints() {
    auto points = PathGraph().GetWayPoints(GetObject());
    // Exactly two states are required, but only the first two waypoints are used if there are
    // more.
    if (points.size() < 2 || GetStatesCount() != 2) {
        throw std::logic_error(GetObject().Path() + " needs two holes, each on a waypoint of its own");
    }
    auto hole = [this](std::size_t index) {
        return GetStates()[index]->GetObject().GetTransform().Position();
    };
    auto first = points[0]->Position();
    // Waypoints may come in the other order than the states. With the first point at x = 4 and
    // holes at x = 0 and x = 4, the distances are 4 and 0, so the points are swapped.
    bool isInOrder = glm::distance(first, hole(0)) < glm::distance(first, hole(1));
    _wayPoints = {points[isInOrder ? 0 : 1], points[isInOrder ? 1 : 0]};
}

void Molehills::ToggleHole(bool isAttached) {
    auto& point = *_wayPoints[static_cast<std::size_t>(GetCurrentStateIndex())];
    PathGraph().ToggleGameObjectAttachment(point, GetObject(), isAttached);
}

void Molehills::Tick() {
    StateController::Tick();
    auto* state = CurrentAs<TapableState>();
    if (!state || !state->IsInteraction()) return;
    _timerInteraction -= static_cast<float>(_clock->DeltaTime());
    if (_timerInteraction < 0) OnInteractionFinished(1);
}

void Molehills::OnInteractionStarted() {
    auto* state = CurrentAs<TapableState>();
    // A second hit during the first is ignored, or it would start the timer afresh.
    if (!state || state->IsInteraction()) return;
    StateController::OnInteractionStarted();
    // MoleState shrinks over the same time, so the timer runs out about when the mole is gone.
    _timerInteraction = state->GetBalanceSettings()->InteractionTime;
}

void Molehills::OnInteractionFinished(int multiplier) {
    // Underground nobody can hit it.
    if (!GetCurrentState()->GetObject().IsActiveSelf()) return;
    StateController::OnInteractionFinished(multiplier);
    NextState();
}

void Molehills::NextState() {
    // Has to come before the index changes, or the wrong waypoint would be freed. Until ComeUp
    // neither hole blocks the way.
    ToggleHole(false);
    GetCurrentState()->Exit();
    GetCurrentState()->GetObject().SetActive(false);
    // The index wraps, 0 to 1 and back to 0, so the mole does not run out of states.
    SetCurrentIndex((GetCurrentStateIndex() + 1) % GetStatesCount());
    Engine::Sequence underground(GetObject().GetLifetime().GetToken());
    underground.AppendInterval(_delayMoleUnderground).AppendCallback([this] { ComeUp(); });
    _tweens->Play(underground);
}

void Molehills::ComeUp() {
    GetCurrentState()->GetObject().SetActive(true);
    GetCurrentState()->Enter();
    ToggleHole(true);
}

}  // namespace Game::MapObjects
