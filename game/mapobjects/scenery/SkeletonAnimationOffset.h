#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Game::MapObjects {

// Begins its object's animation somewhere in the middle, so that things of a kind don't move in step.
class SkeletonAnimationOffset final : public Engine::Component {
public:
    void Construct(Engine::Random& random) { _random = &random; }
    void Start() override;

private:
    Engine::Random* _random = nullptr;
};

}  // namespace Game::MapObjects
