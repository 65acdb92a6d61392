#pragma once

#include <functional>
#include <memory>
#include <string>

#include "engine/async/Routine.h"
#include "engine/fields/Asset.h"
#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/level/IResourceManager.h"
#include "game/level/PlayerFeedback.h"
#include "game/records/BoosterPlayerSettings.h"

namespace Game::Level {

class IBoosterProvider;
class IHammerBonusProvider;

// What the level's machines ask of its effects. They show and decide nothing, so all of these are optional:
// take them as pointers. Providers hide what they have shown before they die.

// ---- Where an effect is, asked every frame
class IPositionProvider {
public:
    virtual ~IPositionProvider() = default;
    virtual Engine::Vec3 GetPosition() const = 0;
};

class VectorPositionProvider final : public IPositionProvider {
public:
    explicit VectorPositionProvider(const Engine::Vec3& position) : _position(position) {}
    Engine::Vec3 GetPosition() const override { return _position; }
    void SetPosition(const Engine::Vec3& position) { _position = position; }

private:
    Engine::Vec3 _position;
};

// Stays where the object was last when that has gone.
class TransformPositionProvider final : public IPositionProvider {
public:
    TransformPositionProvider(Engine::Object& object, const Engine::Vec3& offset)
        : _object(object), _offset(offset) {}
    Engine::Vec3 GetPosition() const override {
        if (_object) _latest = _object->GetTransform().Position() + _offset;
        return _latest;
    }

private:
    Engine::Weak<Engine::Object> _object;
    Engine::Vec3 _offset;
    mutable Engine::Vec3 _latest{0, 0, 0};
};

// ---- Particles
using FXTemplate = Engine::Asset<Engine::ObjectTemplate>;

// On the root of each template of an effect.
class IFXPlayable : public virtual Engine::ISceneEntity {
public:
    virtual void Stop() = 0;
};

class IFXPlayer {
public:
    virtual ~IFXPlayer() = default;
    // With a `timeout` above 0 it stops by itself after so many seconds; else when its particles end, or on
    // `Stop`. The player takes it back; stop it only while it is yours.
    virtual Engine::Weak<IFXPlayable> Play(const FXTemplate& effect,
                                           std::shared_ptr<const IPositionProvider> target,
                                           float timeout) = 0;
};

// ---- Resources
// Icons that fly to the counters.
class IFXDropResourcesManager {
public:
    virtual ~IFXDropResourcesManager() = default;
    virtual void DropResources(const Engine::Vec3& position, const ResourceStacks& resources,
                               bool isGold) = 0;
};
// "+3" that rises.
class IFXFloatingResourcesManager {
public:
    virtual ~IFXFloatingResourcesManager() = default;
    virtual void DropResources(const Engine::Vec3& position, const ResourceStacks& resources,
                               bool isGold) = 0;
};

class IFXFlyingGoalManager {
public:
    virtual ~IFXFlyingGoalManager() = default;
    // An icon flies to the goal's counter; then `callback` is called.
    virtual void DropGoal(const Engine::Vec3& position, const std::string& goalId,
                          std::function<void()> callback) = 0;
    virtual bool IsInProgress() const = 0;
};

// ---- At map objects. Showing twice and hiding what is not shown do nothing.
class IFXHammerManager {
public:
    virtual ~IFXHammerManager() = default;
    virtual void Show(IHammerBonusProvider& provider) = 0;
    // Swings the provider's hammer, then calls back; never if it has none.
    virtual void Apply(IHammerBonusProvider& provider, std::function<void()> callback) = 0;
    virtual void Hide(IHammerBonusProvider& provider) = 0;
};

class IFXOutlineManager {
public:
    virtual ~IFXOutlineManager() = default;
    virtual void Show(IOutlineProvider& provider, Effects::EOutlineType type) = 0;
    virtual void Hide(IOutlineProvider& provider) = 0;
};

class IFXBoosterAuraManager {
public:
    virtual ~IFXBoosterAuraManager() = default;
    virtual void Show(IFXSettingsProvider& provider) = 0;
    virtual void Hide(IFXSettingsProvider& provider) = 0;
};

class IFXBonusSlotManager {
public:
    virtual ~IFXBonusSlotManager() = default;
    // Lights up a slot of the interface.
    virtual void Show(const Engine::Object& slot) = 0;
    virtual void Hide(const Engine::Object& slot) = 0;
};

// ---- Boosters as a level begins
class IFXAdditionalWorkerManager {
public:
    virtual ~IFXAdditionalWorkerManager() = default;
    // The booster's picture appears and bursts.
    virtual Engine::Routine Show(Engine::Vec3 position, Managers::BoosterManager::BoosterType type) = 0;
};

class IFXUpgradeBuilding {
public:
    virtual ~IFXUpgradeBuilding() = default;
    // Calls back when the building shall be upgraded.
    virtual Engine::Routine Show(IBoosterProvider& building, std::function<void()> callback) = 0;
};

}  // namespace Game::Level
