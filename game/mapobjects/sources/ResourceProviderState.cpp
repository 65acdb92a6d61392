/*
 * Delivers resources on entering and after every period. Tick ends the old bar, delivers, restarts
 * the countdown and only then announces the next period. Derived classes can replace Deliver and
 * Restart and keep this order.
 */
#include "game/mapobjects/sources/ResourceProviderState.h"

#include <limits>

#include "engine/fields/ContentReport.h"
#include "game/level/Bars.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ResourceProviderState, PacedState);
BRENNVALE_COMPONENT(ResourceWithWorkerProviderState, ResourceProviderState);

void ResourceProviderState::CheckContent(Engine::ContentReport& report) const {
    PacedState::CheckContent(report);
    CheckPeriod(report);
}

void ResourceProviderState::Enter() {
    PacedState::Enter();
    Deliver();
    Restart();
    Services().signals.TryFire(ProducingStartSignal{*this, Period(), CurrentMultiplier()});
}

void ResourceProviderState::Exit() {
    PacedState::Exit();
    Services().signals.TryFire(ProducingStopSignal{*this});
}

void ResourceProviderState::Tick() {
    if (!CountDown()) return;
    Services().signals.TryFire(ProducingStopSignal{*this});
    Deliver();
    Restart();
    Services().signals.TryFire(ProducingStartSignal{*this, Period(), CurrentMultiplier()});
}

bool ResourceProviderState::CountDown() {
    _currentTimeout -= PassedTime();
    // What runs over is dropped: with a period of 10, 0.01 left and a frame of 0.03 it reaches
    // -0.02, and RestartPeriod sets 10 again, not 9.98. So one Tick delivers once at most.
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
    // On ice the countdown has no foreseeable end, so its remaining seconds would mislead.
    return IsFrozen() ? std::numeric_limits<float>::max() : _currentTimeout;
}

void ResourceProviderState::FireSpeed(float multiplier) {
    Services().signals.TryFire(ProducingSpeedChangedSignal{*this, multiplier});
}

}  // namespace Game::MapObjects
