#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/level/MapEntity.h"

namespace Game::MapObjects {

// Lets the picture on its object sway in the wind: its foot stays, its top leans.
class Plant final : public Level::MapEntity {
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
    // Null if it has no picture: then there is nothing to move.
    Engine::SpriteRenderer* _picture = nullptr;
};

}  // namespace Game::MapObjects
