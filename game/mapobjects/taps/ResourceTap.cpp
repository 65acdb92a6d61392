/*
 * Shows a resource on the ground, and pays it out when its interaction finishes. ResourceTap
 * passes the stack and icon on to its current state and sees that each state pays only once,
 * whether by a tap or by the victory signal. The state wobbles while it waits, multiplies its
 * stack on collection and drops the result where it lies. The attached variant fills its stack
 * from its own balance on entering and hops into place.
 */
#include "game/mapobjects/taps/ResourceTap.h"

#include "engine/render/SpriteRenderer.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/IUIIconLocator.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ResourceTapState, TapableState);
BRENNVALE_COMPONENT(ResourceAttachTapState, ResourceTapState);
BRENNVALE_COMPONENT(ResourceTap, StateController);

namespace {

constexpr int additionalCount = 5;

}  // namespace

void ResourceTapState::Enter() {
    TapableState::Enter();
    auto& place = GetTransform();
    Engine::Sequence wobble(GetLifetime().GetToken());
    wobble.AppendInterval(1.5).Append(RotateTo(place, 7, 0.05));
    // Full swings of 14 degrees take 0.1 and the half swings at both ends 0.05, so the speed is
    // even. It ends at 0 degrees, where the next round begins.
    for (float degrees : {-7, 7, -7, 7, -7, 7}) wobble.Append(RotateTo(place, degrees, 0.1));
    wobble.Append(RotateTo(place, 0, 0.05));
    wobble.Loops(Engine::Tween::endless);
    _wobble = Services().tweens.Play(wobble);
}

void ResourceTapState::Exit() {
    TapableState::Exit();
    // The wobble loops endlessly and would go on after the state has been left.
    _wobble.Kill();
}

void ResourceTapState::OnInteractionFinished(int multiplier) {
    // Without a stack nothing happens at all, not even the base class's part.
    if (_stack.empty()) return;
    auto collected = _stack;
    // Works on a copy, so `_stack` keeps its counts: a stack of 3 with a multiplier of 2 drops 6.
    for (auto& stack : collected) stack.ResourceCount *= multiplier;
    TapableState::OnInteractionFinished(multiplier);
    DropResourcesAt(GetPosition(), collected);
}

void ResourceTapState::SetResourceStack(const ResourceStacks& stack, bool isAdditionalResources) {
    _stack = stack;
    auto* picture = GetObject().FindInChildren<Engine::SpriteRenderer>(true);
    // An override icon wins over the resource's own. It is only read here, so it has to be set
    // before the stack.
    if (picture && _overrideIcon) {
        picture->SetSprite(_overrideIcon.Share());
    } else if (picture && _icons && !stack.empty()) {
        // Only the first resource gives the picture. The callback keeps a bare pointer to the
        // renderer, so the request is tied to this object's lifetime.
        _icons->GetResourceIconAsync(stack.front().ResourceType, GetLifetime().GetToken(),
                                     [picture](auto icon) {
                                         if (icon) picture->SetSprite(icon);
                                     });
    }
    // Clears what an earlier call may have added, also when there is no booster this time.
    SetAdditional({});
    if (!isAdditionalResources) return;
    auto additional = stack;
    // Each kind gets the same number whatever its own count: 3 of one and 1 of another bring 5
    // more of each.
    for (auto& extra : additional) extra.ResourceCount = additionalCount;
    SetAdditional(additional);
    Services().signals.Fire(AppliedBoosterSignal{Managers::BoosterManager::BoosterType::StartPack});
}

void ResourceAttachTapState::Enter() {
    ResourceTapState::Enter();
    // This class's own override runs, which stores the stack and ignores the flag; picture and
    // extras are left alone. Without a stack, collecting it would do nothing.
    SetResourceStack(GetProvidedResources(), HasAdditional());
    auto& place = GetTransform();
    auto above = place.LocalPosition() + Vec3{0, 0.3f, 0};
    Engine::Sequence hop(GetLifetime().GetToken());
    // Up from where it is, then to the parent's origin: from (1, 2, 0) to (1, 2.3, 0), then to (0,
    // 0, 0).
    hop.Append(MoveLocalTo(place, above, 0.05)).Append(MoveLocalTo(place, {0, 0, 0}, 0.2));
    Services().tweens.Play(hop);
}

// ---- ResourceTap

void ResourceTap::Initialize() {
    StateController::Initialize();
    Signals().Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                       &ResourceTap::OnGameStateChanged);
}

void ResourceTap::OnInteractionFinished(int multiplier) {
    if (_collected == GetCurrentState()) return;
    // Marked before it pays, because a victory signal may call this method again from inside the
    // payment. NextState then makes another state current, which can be collected in its turn.
    _collected = GetCurrentState();
    StateController::OnInteractionFinished(multiplier);
    NextState();
}

void ResourceTap::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == Managers::GameManager::GameState::Victory) OnInteractionFinished(1);
}

void ResourceTap::SetResourceStack(const ResourceStacks& stack, bool isAdditionalResources) {
    // If the current state is of another kind, the stack is dropped without notice.
    if (auto* state = CurrentAs<ResourceTapState>()) state->SetResourceStack(stack, isAdditionalResources);
}

void ResourceTap::SetOverrideIcon(const Engine::Asset<Engine::Sprite>& icon) {
    if (auto* state = CurrentAs<ResourceTapState>()) state->SetOverrideIcon(icon);
}

}  // namespace Game::MapObjects
