#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/Pool.h"

namespace Game::UI {

// A ring round what has to be tapped: dotted, and solid once the player has missed it.
class TutorialStroke final : public Engine::Component {
public:
    using Pool = Engine::Pool<TutorialStroke, Engine::Vec3, float>;

    void Fields(Engine::FieldVisitor& visit) override;
    void Spawned(const Engine::Vec3& place, float radius);
    void NextState() { SetSolid(true); }

private:
    void SetSolid(bool isSolid);

    Engine::Link<Engine::Object> _dotted;
    Engine::Link<Engine::Object> _solid;
};

// A copy of the level's time bar in the middle of the screen.
class TutorialTimebar final : public Engine::Component {
public:
    using Pool = Engine::Pool<TutorialTimebar>;
};

}  // namespace Game::UI
