#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/economy/Forward.h"
#include "game/effects/rewards/IUIDisplayEffectProvider.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Shows the player's coins. Those that he wins fly to it and count it up one by one.
class UICoinDisplay final : public Engine::Component, public Effects::IUIDisplayEffectProvider {
public:
    void Construct(Engine::SignalBus& signalBus, const Managers::CoinManager::CoinManager& coinManager);
    void Fields(Engine::FieldVisitor& visit) override;

    Engine::Vec3 GetPosition() const override;
    void DropEffect() override {}

private:
    void OnCoinsUpdated(const Managers::CoinManager::CoinsUpdatedSignal& signal);

    Engine::Link<Engine::Label> _coinsTextField;
};

}  // namespace Game::UI
