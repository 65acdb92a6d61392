/*
 * Takes one trade from a trader when the hammer pays for something that costs only what the trader
 * sells. `Initialize` keeps the trader's provided resources, and each `HammerBonusApplied`
 * compares them with the cost of the object hit.
 */
#include "game/mapobjects/bonuses/TraderHammerHandler.h"

#include "game/mapobjects/InteractableInstaller.h"
#include "game/mapobjects/bonuses/ITradeCounter.h"
#include "game/records/BalanceSettings.h"

namespace Game::MapObjects {

class FishingTraderInstaller final : public InteractableInstaller {
public:
    void InstallBindings(Engine::Container& container) override {
        InteractableInstaller::InstallBindings(container);
        container.Bind<TraderHammerHandler>();
    }
};
BRENNVALE_COMPONENT(FishingTraderInstaller, InteractableInstaller);

void TraderHammerHandler::Initialize() {
    _signalBus.Subscribe<HammerBonusApplied>(this, &TraderHammerHandler::OnHammerApplied);
    _giveResources = _trader.GetProvidedResources();
}

void TraderHammerHandler::OnHammerApplied(const HammerBonusApplied& signal) {
    auto* target = signal.Target.GetObject().Find<IBalanceSettingsProvider>();
    auto* balance = target ? target->GetBalanceSettings() : nullptr;
    // Both sides must be a single stack, and only the types are compared: a cost of 5 matches a
    // trader that gives 1 of the same, and still takes just one trade.
    if (!balance || balance->Cost.size() != 1 || _giveResources.size() != 1) return;
    if (balance->Cost.front().ResourceType != _giveResources.front().ResourceType) return;
    if (auto* counter = dynamic_cast<ITradeCounter*>(&_trader)) counter->ForceDecreaseCount();
}

}  // namespace Game::MapObjects
