/*
 * Chooses which of four pictures, if any, marks a building and how it moves. Signals about the
 * path, resources, tasks, frost and the hammer bonus change flags, and UpdateAvailability turns
 * the flags into one picture or none. Show switches to it and starts its animation: a build
 * picture leaps once and then hops, a possible update flashes and hops. `_shown` and `_hopping`
 * hold what is on now, so that a change can end the old movement first.
 */
#include "game/mapobjects/signs/BuildingStateIcon.h"

#include "engine/base/Random.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IPathGraph.h"
#include "game/level/TaskSignals.h"
#include "game/mapobjects/MaterialAnimator.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(BuildingStateIcon, Engine::Component);

void BuildingStateIcon::Construct(StateController& building, Engine::SignalBus& signalBus,
                                  Engine::TweenRunner& tweens, Engine::Random& random) {
    _building = &building;
    _tweens = &tweens;
    _random = &random;
    signalBus.Subscribe<StateChangedSignal>(this, &BuildingStateIcon::OnStateChanged);
    signalBus.Subscribe<StartBonusSignal>(this, &BuildingStateIcon::OnStartBonus);
    signalBus.Subscribe<CancelBonusSignal>(this, &BuildingStateIcon::OnCancelBonus);
    signalBus.Subscribe<StopBonusSignal>(this, &BuildingStateIcon::OnStopBonus);
    signalBus.Subscribe<UpdateBonusSignal>(this, &BuildingStateIcon::OnUpdateBonus);
    signalBus.Subscribe<PathAviabilityChangedSignal>(this, &BuildingStateIcon::OnPathAviability);
    signalBus.Subscribe<ResourcesAviabilityChangedSignal>(this, &BuildingStateIcon::OnResourcesAviability);
    signalBus.Subscribe<TaskCreatedSignal>(this, &BuildingStateIcon::OnTaskCreated);
    signalBus.Subscribe<TaskRemovedSignal>(this, &BuildingStateIcon::OnTaskRemoved);
    signalBus.Subscribe<FrozenStateChangedSignal>(this, &BuildingStateIcon::OnFrozen);
}

void BuildingStateIcon::Fields(Engine::FieldVisitor& visit) {
    visit("PossibleBuild", _possibleBuild)("UnpossibleBuild", _unpossibleBuild)(
        "PossibleUpdate", _possibleUpdate)("UnpossibleUpdate", _unpossibleUpdate);
}

// ---- What happens to the building

void BuildingStateIcon::OnPathAviability(const PathAviabilityChangedSignal& signal) {
    _isPathAvailable = signal.Flag;
    UpdateAvailability();
}

void BuildingStateIcon::OnResourcesAviability(const ResourcesAviabilityChangedSignal& signal) {
    _isAvailable = signal.Flag;
    UpdateAvailability();
}

void BuildingStateIcon::OnTaskCreated(const TaskCreatedSignal& signal) {
    if (signal.Task->GetTarget() != _building) return;
    _isTask = true;
    // Hidden directly, because UpdateAvailability does nothing while a task is on.
    Show(nullptr);
}

void BuildingStateIcon::OnTaskRemoved(const TaskRemovedSignal& signal) {
    if (signal.Task->GetTarget() != _building) return;
    _isTask = false;
    UpdateAvailability();
}

void BuildingStateIcon::OnFrozen(const FrozenStateChangedSignal& signal) {
    if (!_building->CheckWayPoint(signal.Point)) return;
    _isUnfrozen = !signal.Flag;
    if (signal.Flag)
        Show(nullptr);
    else
        UpdateAvailability();
}

void BuildingStateIcon::OnStartBonus(const StartBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer) return;
    _isHammerBonusStarted = true;
    AimHammer();
}

void BuildingStateIcon::OnUpdateBonus(const UpdateBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer) return;
    // If the path was closed when the bonus started, AimHammer did nothing, and this tries again.
    // Once the bonus applies, further updates change nothing.
    if (_isHammerBonusStarted && !_isHammerBonusApplying) AimHammer();
}

void BuildingStateIcon::AimHammer() {
    if (!_isPathAvailable) return;
    // This flag hides the picture until EndHammer clears it.
    _isHammerBonusApplying = true;
    UpdateAvailability();
}

void BuildingStateIcon::EndHammer(BonusType type) {
    if (type != BonusType::MultifunctionalHammer) return;
    _isHammerBonusStarted = _isHammerBonusApplying = false;
    UpdateAvailability();
}

// ---- What is shown

void BuildingStateIcon::UpdateAvailability() {
    // The other flags may still change during a task; OnTaskRemoved calls this again and shows
    // what they have come to.
    if (_isTask) return;
    const bool mayShow =
        _isPathAvailable && !_isHammerBonusApplying && _isUnfrozen && !_building->IsLastState();
    if (!mayShow) return Show(nullptr);
    if (_building->IsSpotState()) return Show(_isAvailable ? &_possibleBuild : &_unpossibleBuild);
    Show(_isAvailable ? &_possibleUpdate : &_unpossibleUpdate);
}

void BuildingStateIcon::Show(const Picture* picture) {
    // Several signals may lead to the same picture; without this its animation would start over
    // each time.
    if (picture == _shown) return;
    _shown = picture;
    // Must come before a new animation starts: the kill puts the old picture back on its ground,
    // and Leap and Hop take the place they find as the ground. Otherwise a picture stopped 0.1 up
    // would hop from there the next time.
    _hopping.Kill();
    // Pictures left unset are skipped, and null switches off all that are set.
    for (auto* one : {&_possibleBuild, &_unpossibleBuild, &_possibleUpdate, &_unpossibleUpdate}) {
        if (*one) (*one)->GetObject().SetActive(one == picture);
    }
    if (!picture || !*picture) return;
    // An improvement that cannot be afforded keeps still.
    if (picture == &_possibleUpdate) {
        Flash(**picture);
        // Two hops of 0.5 seconds each, then 3 to 3.25 seconds of rest.
        Hop(**picture, 0.25, 3);
    } else if (picture != &_unpossibleUpdate) {
        Leap(**picture);
    }
}

void BuildingStateIcon::Flash(Engine::SpriteRenderer& picture) {
    // Show does not end a flash, so a picture that comes back within its 0.55 seconds keeps the
    // one still running.
    if (_flash.IsRunning()) return;
    Engine::Sequence flash(GetLifetime().GetToken());
    flash.Append(LightTo(picture, Engine::MaterialProperty::Flash, 0.5f, 0.4))
        .Append(LightTo(picture, Engine::MaterialProperty::Flash, 0, 0.15));
    _flash = _tweens->Play(flash);
}

void BuildingStateIcon::Leap(Engine::SpriteRenderer& picture) {
    auto& place = picture.GetTransform();
    const auto ground = place.LocalPosition();
    const auto scale = place.LocalScale();
    Engine::Sequence leap(GetLifetime().GetToken());
    leap.Append(ScaleTo(place, scale * 2.f, 0.5)).Append(ScaleTo(place, scale, 0.5));
    // Inserted at 0 and 0.5, the rise and the fall run along with the growing and shrinking, so
    // these take 1 second together, not 2.
    leap.Insert(0, MoveLocalYTo(place, ground.y + 0.3f, 0.5)).Insert(0.5, MoveLocalYTo(place, ground.y, 0.5));
    // Neighbours don't hop as one.
    leap.AppendInterval(_random->Between(0, 0.25f));
    // A kill may come in mid-air and at up to double size, so both place and scale are reset.
    leap.OnKill([&place, ground, scale] {
            place.SetLocalPosition(ground);
            place.SetLocalScale(scale);
        })
        .OnComplete([this, &picture] { Hop(picture, 0.5, 0); });
    _hopping = _tweens->Play(leap);
}

void BuildingStateIcon::Hop(Engine::SpriteRenderer& picture, double step, double rest) {
    auto& place = picture.GetTransform();
    const auto ground = place.LocalPosition();
    Engine::Sequence hops(GetLifetime().GetToken());
    for (int i = 0; i < 2; ++i) {
        hops.Append(MoveLocalYTo(place, ground.y + 0.12f, step)).Append(MoveLocalYTo(place, ground.y, step));
    }
    // Drawn once, when the hops are set up, so each round has the same pause. With a step of 0.5
    // and no rest a round lasts 2 to 2.25 seconds.
    hops.AppendInterval(rest + _random->Between(0, 0.25f));
    hops.Loops(Engine::Tween::endless).OnKill([&place, ground] { place.SetLocalPosition(ground); });
    _hopping = _tweens->Play(hops);
}

}  // namespace Game::MapObjects
