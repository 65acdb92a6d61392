#pragma once

#include "engine/Forward.h"
#include "game/level/MapEntity.h"

namespace Game::MapObjects {

// Lets bubbles rise now and then: the state "Bubbles" of the animator on its object.
class Bubble final : public Level::MapEntity {
public:
    struct Settings {
        // It pauses for a time between these, in seconds.
        float Time1 = 0;
        float Time2 = 0;
        // How fast they rise; 1 as drawn.
        float Speed = 1;

        void Fields(Engine::FieldVisitor& visit);
        float GetRandomTime(Engine::Random& random) const;
    };

    void Construct(Engine::Random& random, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Start() override;
    void Update() override;

private:
    Engine::Random* _random = nullptr;
    const Engine::Clock* _clock = nullptr;
    Engine::Animator* _animator = nullptr;
    Settings _settings;
    float _timeout = -1;
};

}  // namespace Game::MapObjects
