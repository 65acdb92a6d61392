/*
 * Collects booster types from signals, passes them on at Start, and calls the given callback when
 * the stop signal answers. Types gather from construction until Clear, even before Start.
 */
#include "game/rules/BoosterHandler.h"

#include <algorithm>

namespace Game::Managers::BoosterManager {

BoosterHandler::BoosterHandler(Engine::SignalBus& signalBus) : _signalBus(signalBus) {
    _signalBus.Subscribe<BoosterAppliedSignal>(this, &BoosterHandler::OnBoosterApplied);
}

void BoosterHandler::Start(int, std::function<void()> successAction) {
    _successAction = std::move(successAction);
    // Subscribed before the signal is fired, so that an answer during Fire is not missed.
    _signalBus.Subscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    _signalBus.Fire(BoostersStartAppliedSignal{_appliedBoosters});
}

void BoosterHandler::OnBoosterApplied(const BoosterAppliedSignal& signal) {
    // A type applied twice is passed on once.
    if (std::find(_appliedBoosters.begin(), _appliedBoosters.end(), signal.Type) == _appliedBoosters.end()) {
        _appliedBoosters.push_back(signal.Type);
    }
}

void BoosterHandler::Stop() {
    _signalBus.TryUnsubscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    // It may clear this handler.
    if (auto done = _successAction) done();
}

void BoosterHandler::Clear() {
    // Left before the boosters were applied.
    _signalBus.TryUnsubscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    // Otherwise the next Start would pass these on again.
    _appliedBoosters.clear();
    _successAction = nullptr;
}

}  // namespace Game::Managers::BoosterManager
