/*
 * Takes a particle system from the pool for an object and gives it back on Hide, treating a second
 * Show or an unmatched Hide as a logic error.
 */
#include "game/effects/boosters/FXDustManager.h"

#include <stdexcept>

namespace Game::Effects {

void FXDustManager::Show(const Engine::Object& object) {
    auto& dust = _dusts[&object];
    if (dust) throw std::logic_error(object.Path() + " has dust already.");
    dust = &_pool.Spawn();
    dust->GetTransform().SetPosition(object.GetTransform().Position() + Engine::Vec3(0, 0, 10));
    // A pooled system may still hold particles of its last use, so it is emptied before it plays.
    dust->Clear();
    dust->Play();
}

void FXDustManager::Hide(const Engine::Object& object) {
    auto dust = _dusts.extract(&object);
    if (!dust) throw std::logic_error(object.Path() + " has no dust.");
    _pool.Despawn(*dust.mapped());
}

}  // namespace Game::Effects
