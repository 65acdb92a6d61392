/*
 * Start hands out a reference to a list that goes on filling with each BoosterAppliedSignal, and
 * the stop signal ends the applying.
 */
#include "game/rules/boosters/BoosterHandler.h"

#include <algorithm>

#include "game/rules/boosters/BoosterPromoHandler.h"

namespace Game::Managers::BoosterManager {

BoosterHandler::BoosterHandler(Engine::SignalBus& signalBus, BoosterPromoHandler& promoHandler)
    : _signalBus(signalBus), _promoHandler(promoHandler) {
    _signalBus.Subscribe<BoosterAppliedSignal>(this, &BoosterHandler::OnBoosterApplied);
}

void BoosterHandler::Start(int level, std::function<void()> successAction) {
    // An index from 0 becomes a number from 1: index 4 asks for the grants of level 5.
    _levelNumber = level + 1;
    _successAction = std::move(successAction);
    _promoBoosters = _promoHandler.GetPromoBoosters(_levelNumber);
    for (auto type : _promoBoosters) Add(type);
    // Subscribed before the start signal, so that even an immediate answer is heard.
    _signalBus.Subscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    _signalBus.Fire(BoostersStartAppliedSignal{_appliedBoosters});
}

void BoosterHandler::Add(BoosterType type) {
    if (std::ranges::find(_appliedBoosters, type) == _appliedBoosters.end()) _appliedBoosters.push_back(type);
}

void BoosterHandler::Stop() {
    _signalBus.TryUnsubscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    // It clears this handler.
    if (auto done = _successAction) done();
    // A type granted twice is listed twice, so both grants go.
    for (auto type : std::exchange(_promoBoosters, {})) _promoHandler.RemovePromoBooster(type, _levelNumber);
}

// May run inside the success action. _promoBoosters stays, as Stop still needs it afterwards.
void BoosterHandler::Clear() {
    // Left before the boosters were applied.
    _signalBus.TryUnsubscribe<BoostersStopAppliedSignal>(this, &BoosterHandler::Stop);
    _appliedBoosters.clear();
    _successAction = nullptr;
}

}  // namespace Game::Managers::BoosterManager
