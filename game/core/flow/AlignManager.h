#pragma once

#include <vector>

#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"

namespace Game::Managers::AlignManager {

// Higher layers lie in front.
enum class EVirtualLayer : int {
    Layer0,
    Layer1,
    Layer2,
    Layer3,
    Layer4,
    Layer5,
    Layer6,
    Layer7,
    Layer8,
    Layer9,
    Layer10,
};

// Something on the map that others stand in front of or behind.
class IAlignableEntity {
public:
    virtual ~IAlignableEntity() = default;
    virtual Engine::Transform& GetAlignedTransform() = 0;
    virtual EVirtualLayer GetVirtualSortingLayer() const = 0;
};

// Keeps the drawing order of what moves on the map: what stands lower on the screen, or on a higher layer,
// lies in front. Who registers takes himself off before he dies.
class AlignManager final : public Engine::ILateTickable {
public:
    static constexpr float LayerSize = 20;

    void Register(IAlignableEntity& entity);
    void Unregister(IAlignableEntity& entity);
    static void Realign(IAlignableEntity& entity);
    void LateTick() override;

private:
    std::vector<IAlignableEntity*> _alignableEntities;
};

// Keeps an object at the depth of its layer, whatever moves it.
class VirtualLayerComponent final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void LateUpdate() override;

private:
    EVirtualLayer _layer = EVirtualLayer::Layer5;
};

}  // namespace Game::Managers::AlignManager
