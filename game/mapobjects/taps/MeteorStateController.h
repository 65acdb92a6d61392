#pragma once

#include "engine/Forward.h"
#include "engine/scene/Link.h"
#include "game/mapobjects/steps/ForwardStateController.h"

namespace Game::MapObjects {

// Falls onto the map once its place is free, and blocks it until the player has broken it. Its first state is
// seen while it falls.
class MeteorStateController final : public ForwardStateController {
public:
    void Construct(Engine::TweenRunner& tweens, Engine::Random& random);
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;

protected:
    void Tick() override;

private:
    bool IsTriggered() const;
    void Fall();
    void PlaySpecial() const;

    Engine::TweenRunner* _tweens = nullptr;
    Engine::Random* _random = nullptr;
    // It waits until `Trigger` blocks the way no more.
    bool _isTrigger = false;
    float _delayFalling = 0;
    float _timeFalling = 1.5f;
    Engine::Link<StateController> _trigger;
    Vec3 _startPosition{0, 0, 0};
    bool _isFalling = false;
};

}  // namespace Game::MapObjects
