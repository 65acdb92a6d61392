#pragma once

#include "engine/scene/Component.h"

namespace Engine {
class Clock;
class Random;
}  // namespace Engine
namespace Game::Managers::GameManager {
class GameManager;
class GamePauseManager;
}  // namespace Game::Managers::GameManager

namespace Game::MapObjects {

// Lets the picture on its object sway in the wind about its foot. Levels have a hundred of them, so a plant
// has no container of its own and lies as deep as its level puts it.
class Plant final : public Engine::Component {
public:
    void Construct(Managers::GameManager::GamePauseManager& gamePauseManager,
                   Managers::GameManager::GameManager& gameManager, Engine::Random& random,
                   Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

private:
    void Vary();
    void Sway();

    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::Random* _random = nullptr;
    Engine::Clock* _clock = nullptr;
    float _scaleAmount = 1;
    float _rndScaleAmount = 0;
    float _rndColorAmount = 0;
    bool _isRndFlip = false;
    // Degrees to either side.
    float _skewAmount = 2;
    float _upright = 0;
    // Without a picture there is nothing to move.
    bool _isNull = true;
};

}  // namespace Game::MapObjects
