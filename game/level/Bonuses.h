#pragma once

#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "game/level/BonusSignals.h"
#include "game/level/Forward.h"

namespace Game::Level {

using Managers::BonusManager::BonusType;
using Managers::BonusManager::CancelBonusSignal;
using Managers::BonusManager::StartBonusSignal;
using Managers::BonusManager::StopBonusSignal;
using Managers::BonusManager::UpdateBonusSignal;

// What the hammer can finish at one blow.
class IHammerBonusProvider : public virtual Engine::ISceneEntity {
public:
    virtual bool IsAvailableBonus() const = 0;
    virtual void ApplyHammerBonus(float multiplier) = 0;
    // The hammer is on its way.
    virtual void SetApplyingBonus(bool flag) = 0;
    virtual Engine::Vec3 GetHammerBonusIconPosition() const = 0;
};

// Shows that a bonus points at it (Lighting) or works on it (LightRestorable).
class IBonusEffectProvider {
public:
    virtual ~IBonusEffectProvider() = default;
    virtual void StartLightRestorable() = 0;
    virtual void StopLightRestorable() = 0;
    virtual void StartLighting() = 0;
    virtual void StopLighting() = 0;
    virtual bool IsLight() const = 0;
    virtual bool IsLightRestorable() const = 0;
};

class IRecoveryBonusProvider {
public:
    virtual ~IRecoveryBonusProvider() = default;
    virtual void SetSpeedMultiplier(float multiplier) = 0;
    virtual bool TrySetSpeedMultiplier(float multiplier) = 0;
};

// Just before the hammer finishes something, and right after.
struct HammerBonusApplied {
    IHammerBonusProvider& Target;
};
struct PostHammerBonusApplied {
    IHammerBonusProvider& Target;
};

class IBonusManager {
public:
    virtual ~IBonusManager() = default;
    // Throws std::out_of_range for a type that has no bonus.
    virtual Managers::BonusManager::IBonus& GetBonus(BonusType type) const = 0;
};

enum class ETotemType : int { Speed = 0, Interact = 1 };

// `Value` is added to what the totems of this type already do.
struct TotemEffectStartedSignal {
    ETotemType TotemType = ETotemType::Speed;
    float Value = 0;
};

}  // namespace Game::Level
