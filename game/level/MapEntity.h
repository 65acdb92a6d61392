#pragma once

#include <string>

#include "engine/scene/Object.h"
#include "game/core/flow/AlignManager.h"

namespace Game::Level {

// Whatever stands on the map and lies before or behind others there.
class MapEntity : public Engine::Component,
                  public Managers::AlignManager::IAlignableEntity,
                  public Engine::IInitializable {
public:
    void Construct(Managers::AlignManager::AlignManager& alignManager) { _alignManager = &alignManager; }
    void Fields(Engine::FieldVisitor& visit) override;
    // Called by the context that binds it. Whoever overrides it calls this first.
    void Initialize() override;
    void OnDestroy() override;

    Engine::Transform& GetAlignedTransform() override { return GetObject().GetTransform(); }
    Managers::AlignManager::EVirtualLayer GetVirtualSortingLayer() const override { return _layer; }
    // At once.
    void SetVirtualSortingLayer(Managers::AlignManager::EVirtualLayer layer);
    // Goals find it by this.
    const std::string& GetTag() const { return _goalTag; }

private:
    Managers::AlignManager::AlignManager* _alignManager = nullptr;
    std::string _goalTag;
    Managers::AlignManager::EVirtualLayer _layer = Managers::AlignManager::EVirtualLayer::Layer5;
};

}  // namespace Game::Level
