#pragma once

#include "engine/container/Hooks.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

// Where the hammer saves the player the one resource that a trader sells, the trader has one trade less.
// Bound by `FishingTraderInstaller`.
class TraderHammerHandler final : public Engine::IInitializable {
public:
    TraderHammerHandler(StateController& trader, Engine::SignalBus& signalBus)
        : _trader(trader), _signalBus(signalBus) {}

    void Initialize() override;

private:
    void OnHammerApplied(const HammerBonusApplied& signal);

    StateController& _trader;
    Engine::SignalBus& _signalBus;
    ResourceStacks _giveResources;
};

}  // namespace Game::MapObjects
