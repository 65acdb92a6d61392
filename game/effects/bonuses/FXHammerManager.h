#pragma once

#include <unordered_map>

#include "engine/Forward.h"
#include "engine/scene/Pool.h"
#include "engine/ui/UiImage.h"
#include "game/level/Effects.h"

namespace Game::Effects {

// A hammer over everything that the chosen bonus can finish. The one that the player taps swings, and only
// then the bonus does its work.
class FXHammerManager final : public Level::IFXHammerManager {
public:
    using Pool = Engine::Pool<Engine::UiImage>;

    FXHammerManager(Pool& pool, Engine::TweenRunner& tweens) : _pool(pool), _tweens(tweens) {}
    void Show(Level::IHammerBonusProvider& provider) override;
    void Apply(Level::IHammerBonusProvider& provider, std::function<void()> callback) override;
    void Hide(Level::IHammerBonusProvider& provider) override;

private:
    Pool& _pool;
    Engine::TweenRunner& _tweens;
    std::unordered_map<const Level::IHammerBonusProvider*, Engine::UiImage*> _hammers;
};

}  // namespace Game::Effects
