#include "game/mapobjects/sources/ResourceProviderState.h"

#include <limits>

#include "engine/time/Clock.h"
#include "game/level/Bars.h"
#include "game/mapobjects/MaterialAnimator.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;

BRENNVALE_COMPONENT(ResourceProviderState, BaseState);
BRENNVALE_COMPONENT(ResourceWithWorkerProviderState, ResourceProviderState);

void ResourceProviderState::Construct(const Engine::Clock& clock) {
    _clock = &clock;
}

void ResourceProviderState::Enter() {
    BaseState::Enter();
    Deliver();
    Restart();
    Services().signals.TryFire(ProducingStartSignal{*this, Period(), CurrentMultiplier()});
    ListenToIce();
}

void ResourceProviderState::Exit() {
    BaseState::Exit();
    Services().signals.TryFire(ProducingStopSignal{*this});
    Services().signals.TryUnsubscribe<FrozenStateChangedSignal>(this, &ResourceProviderState::OnFrozenStateChanged);
}

void ResourceProviderState::Tick() {
    if (!CountDown()) return;
    Services().signals.TryFire(ProducingStopSignal{*this});
    Deliver();
    Restart();
    Services().signals.TryFire(ProducingStartSignal{*this, Period(), CurrentMultiplier()});
}

bool ResourceProviderState::CountDown() {
    _currentTimeout -= static_cast<float>(_clock->DeltaTime()) * CurrentMultiplier();
    return _currentTimeout < 0;
}

void ResourceProviderState::Deliver() {
    auto resources = GetProvidedResources();
    Services().resources.Push(resources);
    Play(Sounds().Finish);
    if (Services().floatingResources) {
        Services().floatingResources->DropResources(GetTransform().Position(), resources, false);
    }
}

float ResourceProviderState::GetLastTime() const {
    return _isFrozen ? std::numeric_limits<float>::max() : _currentTimeout;
}

void ResourceProviderState::StartLightRestorable() {
    Services().materials.StartFlashing();
    SetLightRestorable(true);
}

void ResourceProviderState::StopLightRestorable() {
    Services().materials.StopFlashing();
    SetLightRestorable(false);
}

void ResourceProviderState::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    BaseState::AppliedBooster(type, effects);
    if (type == BoosterType::Acceleration) SetSpeedMultiplier(effects.AccelerationMultiplier);
}

void ResourceProviderState::SetSpeedMultiplier(float multiplier) {
    _speedMultiplier = multiplier;
    FireSpeed(CurrentMultiplier());
}

void ResourceProviderState::FireSpeed(float multiplier) {
    Services().signals.TryFire(ProducingSpeedChangedSignal{*this, multiplier});
}

bool ResourceProviderState::TrySetSpeedMultiplier(float multiplier) {
    SetSpeedMultiplier(multiplier);
    return true;
}

void ResourceProviderState::ListenToIce() {
    Services().signals.Subscribe<FrozenStateChangedSignal>(this, &ResourceProviderState::OnFrozenStateChanged);
}

void ResourceProviderState::OnFrozenStateChanged(const FrozenStateChangedSignal& signal) {
    if (!Services().path.CheckWayPoint(signal.Point)) return;
    _isFrozen = signal.Flag;
    SetSpeedMultiplier(_speedMultiplier);
}

}  // namespace Game::MapObjects
