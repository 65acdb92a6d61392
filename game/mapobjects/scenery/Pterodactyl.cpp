/*
 * Lets a flyer alternate between a rest of random length and a straight flight between two random
 * points, one on the left border and one on the right. Update drives both: it counts the rest down
 * and then calls Fly, which puts the object at its start. From the next frame Move carries it on
 * until it arrives and Stay draws a new rest. While the scenery stands still, neither the
 * countdown nor the flight goes on.
 */
#include "game/mapobjects/scenery/Pterodactyl.h"

#include <cmath>
#include <numbers>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/mapobjects/scenery/SceneryTime.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(Pterodactyl, Level::MapEntity);

namespace {

Engine::Vec2 BetweenTwoVectors(Engine::Vec2 first, Engine::Vec2 second, Engine::Random& random) {
    // The result lies on the line between both points: from (0, 0) and (10, 4) a part of 0.25
    // gives (7.5, 3).
    const float part = random.Between(0, 1);
    return {first.x * part + second.x * (1 - part), first.y * part + second.y * (1 - part)};
}

}  // namespace

// ---- Settings

void Pterodactyl::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("Time1", Time1)("Time2", Time2)("LeftBorder1", LeftBorder1)("LeftBorder2", LeftBorder2)(
        "RightBorder1", RightBorder1)("RightBorder2", RightBorder2);
}

float Pterodactyl::Settings::GetRandomTime(Engine::Random& random) const {
    return random.Between(Time1, Time2);
}

Engine::Vec2 Pterodactyl::Settings::GetPointOnLeftBorder(Engine::Random& random) const {
    return BetweenTwoVectors(LeftBorder1, LeftBorder2, random);
}

Engine::Vec2 Pterodactyl::Settings::GetPointOnRightBorder(Engine::Random& random) const {
    return BetweenTwoVectors(RightBorder1, RightBorder2, random);
}

// ---- Pterodactyl

void Pterodactyl::Construct(Managers::GameManager::GamePauseManager& gamePauseManager,
                            Managers::GameManager::GameManager& gameManager, Engine::Random& random,
                            Engine::Clock& clock) {
    _gamePauseManager = &gamePauseManager;
    _gameManager = &gameManager;
    _random = &random;
    _clock = &clock;
}

void Pterodactyl::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("Direction", _direction)("Setting", _setting)("Speed", _speed);
}

void Pterodactyl::Awake() {
    _skeletonAnimation = GetObject().FindInChildren<Engine::SkeletonPlayer>(true);
    if (_skeletonAnimation) {
        _skeletonAnimation->SetMirrored(_direction == EDirection::Right);
        // Update sets the time scale to 0 during a standstill, so the first value is kept to go
        // back to.
        _pace = _skeletonAnimation->GetTimeScale();
    }
    Stay();
}

void Pterodactyl::Update() {
    const bool isMoving = IsSceneryMoving(*_gamePauseManager, *_gameManager);
    if (_skeletonAnimation) _skeletonAnimation->SetTimeScale(isMoving ? _pace : 0);
    if (!isMoving) return;
    if (_state == EState::Fly) return Move();
    _currentTime -= _clock->DeltaTime();
    if (_currentTime < 0) Fly();
}

void Pterodactyl::Stay() {
    _state = EState::Stay;
    _currentTime = _setting.GetRandomTime(*_random);
}

void Pterodactyl::Fly() {
    const auto right = _setting.GetPointOnRightBorder(*_random);
    const auto left = _setting.GetPointOnLeftBorder(*_random);
    const bool fliesLeft = _direction == EDirection::Left;
    _targetPosition = fliesLeft ? left : right;
    GetTransform().SetPosition2D(fliesLeft ? right : left);
    // Its back stays up on either way.
    const float slope = std::atan2(right.y - left.y, right.x - left.x);
    // From a left point (0, 0) to a right point (10, 10) the slope is 45 degrees, whichever of
    // them is the start.
    GetTransform().SetRotation(slope * 180 / std::numbers::pi_v<float>);
    _state = EState::Fly;
}

void Pterodactyl::Move() {
    constexpr float epsilon = 0.1f;
    const auto place = GetTransform().Position();
    const float x = _targetPosition.x - place.x, y = _targetPosition.y - place.y;
    const float distance = std::hypot(x, y);
    // Not further than the target: at 15 units a second a frame of 0.02 seconds moves it 0.3, but
    // with 0.2 left only 0.2.
    const float step = std::min(_speed * _clock->DeltaTime(), distance);
    // At the target itself the division would be by zero.
    if (distance > 0)
        GetTransform().SetPosition2D({place.x + x / distance * step, place.y + y / distance * step});
    if (distance - step < epsilon) Stay();
}

}  // namespace Game::MapObjects
