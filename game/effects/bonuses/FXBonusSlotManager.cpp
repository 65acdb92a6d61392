/*
 * Spawns one particle effect for a slot that is shown and returns it to the pool when the slot is
 * hidden.
 */
#include "game/effects/bonuses/FXBonusSlotManager.h"

namespace Game::Effects {

void FXBonusSlotManager::Show(const Engine::Object& slot) {
    // A new slot gets a null entry here, filled below; an entry already filled means that the slot
    // is lit, so a repeated Show spawns nothing.
    auto& effect = _effects[&slot];
    if (effect) return;
    effect = &_pool.Spawn();
    // A little nearer to the camera.
    effect->GetTransform().SetPosition(slot.GetTransform().Position() + Engine::Vec3(0, 0, -1));
    // A pooled effect may still hold particles from its last use.
    effect->Clear();
    effect->Play();
}

void FXBonusSlotManager::Hide(const Engine::Object& slot) {
    // Taking the entry out also lets the slot be shown again; an unknown slot yields an empty
    // handle and is ignored.
    auto effect = _effects.extract(&slot);
    if (effect) _pool.Despawn(*effect.mapped());
}

}  // namespace Game::Effects
