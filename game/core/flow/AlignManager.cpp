/*
 * Turns height and layer into z, where the smaller z lies in front. AlignManager does so on
 * Register and again in LateTick for entities that have moved, while VirtualLayerComponent sets z
 * from the layer alone.
 */
#include "game/core/flow/AlignManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Game::Managers::AlignManager {
namespace {

constexpr float depthOfLayer = 100;

}  // namespace

BRENNVALE_COMPONENT(VirtualLayerComponent, Engine::Component);

void AlignManager::Register(IAlignableEntity& entity) {
    Realign(entity);
    // Static objects are aligned this once and cost nothing per frame.
    if (!entity.GetAlignedTransform().GetObject().IsStatic()) _alignableEntities.push_back(&entity);
}

void AlignManager::Unregister(IAlignableEntity& entity) {
    std::erase(_alignableEntities, &entity);
}

void AlignManager::Realign(IAlignableEntity& entity) {
    auto& transform = entity.GetAlignedTransform();
    auto position = transform.Position();
    // On layer 2, y 3 gives 3 - 40 = -37 and y 1 gives -39, which is in front. A higher layer wins
    // for certain only while the heights differ by less than LayerSize.
    position.z = position.y - LayerSize * static_cast<float>(entity.GetVirtualSortingLayer());
    transform.SetPosition(position);
}

void AlignManager::LateTick() {
    for (auto* entity : _alignableEntities) {
        if (!entity->GetAlignedTransform().TakeChanged()) continue;
        Realign(*entity);
        // Realign has just moved the transform itself; taking that mark off keeps the next
        // LateTick from aligning it again for nothing.
        entity->GetAlignedTransform().TakeChanged();
    }
}

void VirtualLayerComponent::Fields(Engine::FieldVisitor& visit) {
    visit("layer", _layer);
}

void VirtualLayerComponent::LateUpdate() {
    auto position = GetTransform().Position();
    float depth = -depthOfLayer * static_cast<float>(_layer);
    if (position.z == depth) return;
    position.z = depth;
    GetTransform().SetPosition(position);
}

}  // namespace Game::Managers::AlignManager
