/*
 * Enters a map object with the align manager on Initialize, takes it out on destruction, and has
 * it realigned when its layer is set.
 */
#include "game/level/MapEntity.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Level {

BRENNVALE_COMPONENT(MapEntity, Engine::Component);

void MapEntity::Fields(Engine::FieldVisitor& visit) {
    visit("GoalTag", _goalTag)("Layer", _layer);
}

void MapEntity::Initialize() {
    _alignManager->Register(*this);
}

void MapEntity::SetVirtualSortingLayer(Managers::AlignManager::EVirtualLayer layer) {
    _layer = layer;
    Managers::AlignManager::AlignManager::Realign(*this);
}

void MapEntity::OnDestroy() {
    // Still null if Construct was never called.
    if (_alignManager) _alignManager->Unregister(*this);
}

}  // namespace Game::Level
