#pragma once

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "game/core/Forward.h"
#include "game/level/MapEntity.h"

namespace Game::MapObjects {

// Crosses the sky now and then, each time on another way.
class Pterodactyl final : public Level::MapEntity {
public:
    // The way it flies.
    enum class EDirection : int { Left = 0, Right = 1 };
    enum class EState : int { Stay = 0, Fly = 1 };
    struct Settings {
        // It rests for a time between these, in seconds.
        float Time1 = 0;
        float Time2 = 0;
        // The ends of the lines on which flights begin and end.
        Engine::Vec2 LeftBorder1{0, 0};
        Engine::Vec2 LeftBorder2{0, 0};
        Engine::Vec2 RightBorder1{0, 0};
        Engine::Vec2 RightBorder2{0, 0};

        void Fields(Engine::FieldVisitor& visit);
        float GetRandomTime(Engine::Random& random) const;
        Engine::Vec2 GetPointOnLeftBorder(Engine::Random& random) const;
        Engine::Vec2 GetPointOnRightBorder(Engine::Random& random) const;
    };

    void Construct(Managers::GameManager::GamePauseManager& gamePauseManager,
                   Managers::GameManager::GameManager& gameManager, Engine::Random& random,
                   Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Awake() override;
    void Update() override;

private:
    void Stay();
    void Fly();
    void Move();

    Managers::GameManager::GamePauseManager* _gamePauseManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Engine::Random* _random = nullptr;
    Engine::Clock* _clock = nullptr;
    Engine::SkeletonPlayer* _skeletonAnimation = nullptr;
    // How fast its wings beat.
    float _pace = 1;
    Settings _setting;
    EDirection _direction = EDirection::Left;
    // Units a second.
    float _speed = 15;
    EState _state = EState::Stay;
    float _currentTime = 0;
    Engine::Vec2 _targetPosition{0, 0};
};

}  // namespace Game::MapObjects
