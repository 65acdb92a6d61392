#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "game/core/Forward.h"

namespace Game::MapObjects {

// On a picture of something built: when it comes while the level is played, it drops in and bounces once.
class Arrival final : public Engine::Component {
public:
    void Construct(Engine::TweenRunner& tweens, const Managers::GameManager::GameManager& gameManager);
    void OnEnable() override;
    void OnDisable() override;

private:
    Engine::TweenRunner* _tweens = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
};

}  // namespace Game::MapObjects
