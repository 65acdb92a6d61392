#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"

namespace Game::MapObjects {

// Begins its object's animation later, so that like things follow one another.
class SkeletonAnimationDelay final : public Engine::Component {
public:
    void Construct(Engine::Random& random) { _random = &random; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;

private:
    Engine::Random* _random = nullptr;
    // Seconds.
    float _delay = 0;
};

}  // namespace Game::MapObjects
