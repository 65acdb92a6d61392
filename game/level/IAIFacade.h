#pragma once

#include <string>

#include "engine/base/Geometry.h"
#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/level/Forward.h"

namespace Game::Level {

enum class eDirection : int { TopRight = 0, BottomRight = 1, Bottom = 2, TopLeft = 3, BottomLeft = 4 };

enum class EAIAnimationState : int {
    Moving = 0,
    Working = 1,
    Staying = 2,
    Dancing = 3,
    Welcome = 4,
    Appearing = 5,
    Sad = 6,
};

class ITotemEffectProvider {
public:
    virtual ~ITotemEffectProvider() = default;
    virtual void SetTotemMultiplier(float multiplier) = 0;
};

// How the steps of a worker's task make him walk.
class IAIMovementController : public virtual ITotemEffectProvider {
public:
    // Stops. His next walk starts from the waypoint that he was heading for.
    virtual void Reset() = 0;
    // Not `inclusive`: he stops one waypoint short.
    virtual void MoveTo(const Engine::Vec3& target, bool inclusive) = 0;
    virtual void MoveTo(Engine::Object& target, bool inclusive) = 0;
    // One waypoint away from it.
    virtual bool IsBeside(const Engine::Object& target) const = 0;
    // Straight to a place beside the waypoint at which he stands. His next walk starts from the waypoint.
    virtual void StepAside(const Engine::Vec2& place) = 0;
    virtual bool IsMoving() const = 0;
    virtual void SetSpeedMultiplier(float multiplier) = 0;
    virtual void SetTeleportMultiplier(float multiplier) = 0;
    virtual bool IsTeleporting() const = 0;
    // The one he was last heading for; null before his first walk.
    virtual WayPoint* GetLatestWayPoint() const = 0;
    // Of length 1; zero while he stands.
    virtual Engine::Vec2 GetMoveVector() const = 0;
};

class IAIViewController {
public:
    virtual ~IAIViewController() = default;
    virtual void SetVisibility(bool flag) = 0;
    virtual void SetDirection(eDirection direction) = 0;
    virtual Engine::Vec3 GetPosition() const = 0;
    virtual void ShowTeleportationEffect() = 0;
    virtual void ShowBoosterRunEffect() = 0;
    virtual void ShowBoosterEffect(const Engine::Vec3& position) = 0;
    virtual void SetSkin(const std::string& workerSkin) = 0;
};

class IAIAnimationController {
public:
    virtual ~IAIAnimationController() = default;
    // Which work he does: an EInteractionType.
    virtual void SetInteractAnimation(float interactAnimation) = 0;
    virtual void SetDirection(const Engine::Vec2& direction) = 0;
    virtual void SetState(EAIAnimationState animationState) = 0;
    virtual void SetSpeedMultiplier(float multiplier) = 0;
    // 1 while he carries something.
    virtual void SetMoveType(float moveType) = 0;
    virtual void SetIgnorePause(bool flag) = 0;
    virtual EAIAnimationState GetState() const = 0;
};

// A worker, as the steps of his task see him.
class IAIFacade : public virtual Engine::ISceneEntity {
public:
    virtual IAIMovementController& GetMovementController() const = 0;
    // Null for one that nobody sees.
    virtual IAIViewController* GetViewController() const = 0;
    virtual IAIAnimationController& GetAnimationController() const = 0;
};

// A worker works faster or slower from now on.
struct SpeedInteractUpdatedSignal {
    IAIFacade& Facade;
    float Value = 1;
};

// The player picks a worker up and lets him go.
struct WorkerDragedSignal {
    IAIFacade& Facade;
};
struct WorkerDropedSignal {};

}  // namespace Game::Level
