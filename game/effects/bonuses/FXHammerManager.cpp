/*
 * Puts a pooled hammer icon over each provider and swings it when the provider is chosen. Show
 * adds an entry to the map, Apply animates it, and Hide removes it and returns the icon; Apply
 * ends in Hide by itself.
 */
#include "game/effects/bonuses/FXHammerManager.h"

#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/Bonuses.h"

namespace Game::Effects {

void FXHammerManager::Show(Level::IHammerBonusProvider& provider) {
    auto& hammer = _hammers[&provider];
    if (hammer) return;
    hammer = &_pool.Spawn();
    hammer->SetAlpha(0);
    auto& place = hammer->GetTransform();
    place.SetPosition(provider.GetHammerBonusIconPosition());
    Engine::Sequence hops(hammer->GetLifetime().GetToken());
    // Inserted at 0, the fade runs together with the hops and not after them.
    hops.Append(JumpTo(place, place.Position(), 0.5, 2, 0.3)).Insert(0, FadeTo(*hammer, 1, 0.2));
    _tweens.Play(hops);
}

void FXHammerManager::Apply(Level::IHammerBonusProvider& provider, std::function<void()> callback) {
    auto found = _hammers.find(&provider);
    // With no hammer shown, the callback isn't called either.
    if (found == _hammers.end()) return;
    auto& place = found->second->GetTransform();
    // It may still be hopping.
    _tweens.CompleteAll(&place);
    // Read after the hops are completed, or the swing would return to a point in mid-air.
    const auto position = place.Position();
    Engine::Sequence swing(found->second->GetLifetime().GetToken());
    // Turns by 45 and then by -90, so it ends at -45; Hide sets the rotation back to 0 for the
    // next use.
    swing.Append(RotateBy(place, 45, 0.4))
        .Join(MoveAlong(place, {position + Engine::Vec3(-0.5f, 1, 0)}, 0.4))
        .Append(RotateBy(place, -90, 0.2))
        .Join(MoveTo(place, position, 0.2));
    // The provider is captured by reference and has to live until the swing is over. Its hammer is
    // gone before the callback runs, so the callback may show a new one.
    _tweens.Play(swing.OnComplete([this, &provider, callback = std::move(callback)] {
        Hide(provider);
        callback();
    }));
}

void FXHammerManager::Hide(Level::IHammerBonusProvider& provider) {
    auto found = _hammers.extract(&provider);
    if (!found) return;
    auto& hammer = *found.mapped();
    _tweens.KillAll(&hammer.GetTransform());
    hammer.GetTransform().SetLocalRotation(0);
    _pool.Despawn(hammer);
}

}  // namespace Game::Effects
