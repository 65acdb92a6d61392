#pragma once

#include <functional>
#include <vector>

#include "engine/signals/SignalBus.h"
#include "game/rules/Forward.h"
#include "game/rules/boosters/BoosterSignals.h"

namespace Game::Managers::BoosterManager {

// Gathers the boosters for a level, free ones and those that are spent, has the level's scene apply them, and
// tells when that is done. Then the free ones are used up.
class BoosterHandler final {
public:
    BoosterHandler(Engine::SignalBus& signalBus, BoosterPromoHandler& promoHandler);

    // Levels count from 0.
    void Start(int level, std::function<void()> successAction);
    void Clear();

private:
    void Add(BoosterType type);
    void OnBoosterApplied(const BoosterAppliedSignal& signal) { Add(signal.Type); }
    void Stop();

    Engine::SignalBus& _signalBus;
    BoosterPromoHandler& _promoHandler;
    int _levelNumber = 0;
    std::vector<BoosterType> _appliedBoosters;
    std::vector<BoosterType> _promoBoosters;
    std::function<void()> _successAction;
};

}  // namespace Game::Managers::BoosterManager
