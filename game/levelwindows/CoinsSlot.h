#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"

namespace Game::UI {

// Counts coins up as they land on its picture, which hops each time.
class CoinsSlot final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens) { _tweens = &tweens; }
    void Fields(Engine::FieldVisitor& visit) override;

    void ResetSlot() { SetCount(0); }
    void IncreaseCount();
    int GetCount() const { return _count; }
    // In the world.
    Engine::Vec3 GetPoint() const;

private:
    void SetCount(int count);

    Engine::TweenRunner* _tweens = nullptr;
    int _count = 0;
    Engine::Link<Engine::Label> _textCount;
    Engine::Link<Engine::Object> _point;
};

}  // namespace Game::UI
