#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class TweenRunner;
}
namespace Game::Managers::GameManager {
class GameManager;
}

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
