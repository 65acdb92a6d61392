#pragma once

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"

namespace Game::MapObjects {

// On a picture of a map object that work puts an end to: a copy of it stays for a moment and falls, breaks
// apart, withers or topples, while the next picture is there already.
class Farewell final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, Engine::TweenRunner& tweens, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void OnDisable() override;

private:
    enum class EMotion : int { Fall = 0, Split = 1, Wither = 2, Topple = 3 };

    void OnInteractionFinished();
    void Fall();
    void Split();
    void Wither();
    void Topple();
    Engine::SpriteRenderer& MakeCopy(float size);

    Engine::TweenRunner* _tweens = nullptr;
    const Engine::Clock* _clock = nullptr;
    EMotion _motion = EMotion::Fall;
    // For what is a skeleton; others show their own picture.
    Engine::Asset<Engine::Sprite> _sprite;
    double _disabledAt = -1;
};

}  // namespace Game::MapObjects
