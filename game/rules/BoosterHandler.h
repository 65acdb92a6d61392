#pragma once

#include <functional>
#include <vector>

#include "engine/signals/SignalBus.h"
#include "game/rules/BoosterSignals.h"

namespace Game::Managers::BoosterManager {

// Gathers the boosters for a level, has the level's scene apply them, and tells when that is done.
class BoosterHandler final {
public:
    explicit BoosterHandler(Engine::SignalBus& signalBus);

    void Start(int level, std::function<void()> successAction);
    void Clear();

private:
    void OnBoosterApplied(const BoosterAppliedSignal& signal);
    void Stop();

    Engine::SignalBus& _signalBus;
    std::vector<BoosterType> _appliedBoosters;
    std::function<void()> _successAction;
};

}  // namespace Game::Managers::BoosterManager
