#pragma once

#include "engine/scene/ISceneEntity.h"
#include "engine/scene/Object.h"

namespace Game::Effects {

// What rewards fly to.
enum class EDisplayElementType : int {
    Home = 0,
    CoinCounter = 1,
    LifeCounter = 2,
    LifeStorage = 3,
    EnergyCounter = 4,
    EnergyStorage = 5,
};

// A counter or button of the menu at which rewards land.
class IUIDisplayEffectProvider : public virtual Engine::ISceneEntity {
public:
    // On the global canvas, in pixels.
    virtual Engine::Vec3 GetPosition() const = 0;
    // Something has landed.
    virtual void DropEffect() = 0;
};

// From now on `Provider` takes what flies to this place, until it dies or another one comes.
struct UIDisplayEffectRegisterSignal {
    IUIDisplayEffectProvider& Provider;
    EDisplayElementType Type = EDisplayElementType::Home;
};

}  // namespace Game::Effects
