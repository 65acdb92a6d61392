#pragma once

#include "engine/Forward.h"
#include "engine/scene/Pool.h"
#include "engine/ui/UiImage.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"

namespace Game::Effects {

// The picture of a booster that is applied pops up, shakes and goes.
class FXAdditionalWorkerManager final : public Level::IFXAdditionalWorkerManager {
public:
    using Pool = Engine::Pool<Engine::UiImage>;

    FXAdditionalWorkerManager(Pool& pool, UI::IUIIconLocator& iconLocator, Engine::TweenRunner& tweens)
        : _pool(pool), _iconLocator(iconLocator), _tweens(tweens) {}
    Engine::Routine Show(Engine::Vec3 position, Managers::BoosterManager::BoosterType type) override;

private:
    Pool& _pool;
    UI::IUIIconLocator& _iconLocator;
    Engine::TweenRunner& _tweens;
};

}  // namespace Game::Effects
