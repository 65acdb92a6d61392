#pragma once

#include "engine/container/Hooks.h"
#include "game/mapobjects/StateController.h"

namespace Game::Level {
class IFXBoosterAuraManager;
}

namespace Game::MapObjects {

struct AppliedBoosterSignal;

// Lets an object glow that gives more since a booster was used, while workers can reach it.
class BoosterEffectHandler final : public Engine::IInitializable, public Engine::IDisposable {
public:
    BoosterEffectHandler(Engine::SignalBus& signalBus, StateController& object, AviabilityHandler& aviability,
                         IFXBoosterAuraManager* auras)
        : _signalBus(signalBus), _object(object), _aviability(aviability), _auras(auras) {}

    void Initialize() override;
    void Dispose() override;

private:
    void OnAppliedBooster(const AppliedBoosterSignal& signal);
    void Check();
    bool IsGivingMore() const;

    Engine::SignalBus& _signalBus;
    StateController& _object;
    AviabilityHandler& _aviability;
    IFXBoosterAuraManager* _auras;
    bool _isBoosterStart = false;
};

}  // namespace Game::MapObjects
