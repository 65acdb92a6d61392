/*
 * Alternates between two phases: a countdown that makes a resource, and a wait while the thrown
 * one lies in the world. Tick drives both, with _isResourceDrop telling which phase runs. Deliver
 * ends the countdown by throwing the prefab, and RestartProvider opens the next period once the
 * weak handle _resource reads empty.
 */
#include "game/mapobjects/taps/ResourceTapProviderState.h"

#include <limits>

#include "engine/scene/World.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AudioManager.h"
#include "game/level/Bars.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

BRENNVALE_COMPONENT(ResourceTapProviderState, ResourceProviderState);

void ResourceTapProviderState::Fields(Engine::FieldVisitor& visit) {
    ResourceProviderState::Fields(visit);
    visit("ResourceDropSettings", _drop);
    // Deliver dereferences this prefab without testing it, so an unset one has to be reported
    // here.
    visit.Check(static_cast<bool>(_drop.ResourcePrefab), "ResourceDropSettings",
                "needs a ResourcePrefab to throw");
}

void ResourceTapProviderState::Init() {
    ResourceProviderState::Init();
    Services().signals.Subscribe<GameStateChangedSignal>(this, &ResourceTapProviderState::OnGameStateChanged);
}

void ResourceTapProviderState::Enter() {
    ResourceProviderState::Enter();
    // It has a round bar of its own.
    Services().signals.TryFire(ProducingStopSignal{*this});
}

void ResourceTapProviderState::Exit() {
    ResourceProviderState::Exit();
    StopWorkSound();
    Services().signals.TryFire(RestoreableTapStopSignal{*this});
}

void ResourceTapProviderState::Tick() {
    // While a throw is outstanding CountDown is not called, so no period runs on behind an
    // uncollected resource.
    if (_isResourceDrop) {
        if (!_resource) RestartProvider();
        return;
    }
    if (!CountDown()) return;
    Services().signals.TryFire(RestoreableTapStopSignal{*this});
    Deliver();
}

// Clearing the flag sends the next Tick back to the countdown. The signal takes the type of the
// first Give entry, so the balance needs at least one.
void ResourceTapProviderState::RestartProvider() {
    _isResourceDrop = false;
    RestartPeriod();
    _workSound = Services().audio.Play(Sounds().Interaction.Share(),
                                       {.PlayMode = Managers::AudioManager::EPlayMode::Loop});
    Services().signals.TryFire(RestoreableTapStartSignal{
        *this, GetBalanceSettings()->Give.front().ResourceType, Period(), CurrentMultiplier()});
}

// Nothing more comes of its work then.
void ResourceTapProviderState::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameState::Victory) StopWorkSound();
}

void ResourceTapProviderState::StopWorkSound() {
    // An empty handle is skipped and a stopped one is cleared, so Deliver, Exit and the victory
    // handler can call this in any order.
    if (_workSound) Services().audio.Stop(_workSound);
    _workSound = nullptr;
}

void ResourceTapProviderState::Deliver() {
    StopWorkSound();
    Play(Sounds().Finish);
    auto& thrown =
        GetObject().GetWorld().Instantiate(*_drop.ResourcePrefab, {.position = GetStartResourceDropSettings(),
                                                                   .isWorldPosition = true,
                                                                   .scene = GetObject().GetScene()});
    _resource = Engine::Weak(thrown);
    _isResourceDrop = true;
    // A prefab without a ResourceTap still flies and is waited for; it just gets no icon and no
    // stack.
    if (auto* tap = thrown.Find<ResourceTap>()) {
        tap->SetOverrideIcon(_drop.OverrideIcon);
        tap->SetResourceStack(GetProvidedResources(), HasAdditional());
    }
    Services().tweens.Play(MoveAlong(thrown.GetTransform(), GetFlight(), 0.4));
}

// The farther, the higher.
std::vector<Vec3> ResourceTapProviderState::GetFlight() const {
    // The rise is a quarter of the squared distance from the producer to the midpoint of both
    // offsets. With start (0, 0, 0) and end (4, 0, 0) the middle is (2, 0, 0), so the first point
    // lies 4 / 4 = 1 above it.
    auto middle = (_drop.StartDropPosition + _drop.EndDropPosition) * 0.5f;
    Vec3 rise{0, glm::dot(middle, middle) / 4, 0};
    return {middle + GetPosition() + rise, GetEndResourceDropSettings()};
}

float ResourceTapProviderState::GetLastTime() const {
    return std::numeric_limits<float>::max();
}

void ResourceTapProviderState::FireSpeed(float multiplier) {
    Services().signals.TryFire(RestoreableTapSpeedChangedSignal{*this, multiplier});
}

}  // namespace Game::MapObjects
