/*
 * Shows or hides an aura over an object after the `StartPack` booster has been applied. Signals
 * about paths, states and finished interactions all lead to `Check`, which decides afresh from the
 * present situation, so their order doesn't matter. Before that booster, or without an aura
 * manager, `Check` does nothing.
 */
#include "game/mapobjects/bonuses/BoosterEffectHandler.h"

#include <algorithm>

#include "game/level/Effects.h"
#include "game/level/IPathGraph.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/records/BalanceSettings.h"

namespace Game::MapObjects {

void BoosterEffectHandler::Initialize() {
    _signalBus.Subscribe<PathAviabilityChangedSignal>(this, &BoosterEffectHandler::Check);
    _signalBus.Subscribe<InteractionFinishedSignal>(this, &BoosterEffectHandler::Check);
    _signalBus.Subscribe<StateChangedSignal>(this, &BoosterEffectHandler::Check);
    _signalBus.Subscribe<PathChangedSignal>(this, &BoosterEffectHandler::Check);
    _signalBus.Subscribe<AppliedBoosterSignal>(this, &BoosterEffectHandler::OnAppliedBooster);
}

void BoosterEffectHandler::Dispose() {
    // Before the booster `Check` never gets as far as showing an aura, so there is nothing to
    // hide.
    if (_auras && _isBoosterStart) _auras->Hide(_object);
}

void BoosterEffectHandler::OnAppliedBooster(const AppliedBoosterSignal& signal) {
    if (signal.BoosterType != Managers::BoosterManager::BoosterType::StartPack) return;
    _isBoosterStart = true;
    Check();
}

void BoosterEffectHandler::Check() {
    if (!_isBoosterStart || !_auras) return;
    if (_aviability.IsPathAvailable() && IsGivingMore()) {
        _auras->Show(_object);
    } else {
        _auras->Hide(_object);
    }
}

bool BoosterEffectHandler::IsGivingMore() const {
    auto* balance = _object.GetBalanceSettings();
    // One stack other than `HardGem` is enough: `HardGem` with something else counts, while
    // `HardGem` alone, an empty list or no balance doesn't.
    return balance && std::ranges::any_of(balance->Give, [](auto& stack) {
               return stack.ResourceType != EResourceType::HardGem;
           });
}

}  // namespace Game::MapObjects
