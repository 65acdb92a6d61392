#pragma once

#include "engine/scene/Component.h"
#include "game/economy/Forward.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Shows in its label how many coins the player has.
class UIWallet final : public Engine::Component {
public:
    void Construct(const Managers::CoinManager::CoinManager& coinManager, Engine::SignalBus& signalBus);
    void OnEnable() override;

private:
    void OnCoinsUpdated(const Managers::CoinManager::CoinsUpdatedSignal& signal);
    void ShowCount(int count);

    const Managers::CoinManager::CoinManager* _coinManager = nullptr;
};

}  // namespace Game::UI
