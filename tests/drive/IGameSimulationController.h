#pragma once

namespace Engine {
class Container;
}

namespace Drive {

// Somebody who plays a level.
class IGameSimulationController {
public:
    virtual ~IGameSimulationController() = default;
    // The level's, once its scene is there.
    virtual void InjectSceneContext(Engine::Container& container) = 0;
    virtual bool IsSimulationFinished() const = 0;
    // His next step, if he sees one.
    virtual void Tick() = 0;
};

}  // namespace Drive
