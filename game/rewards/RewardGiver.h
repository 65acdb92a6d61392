#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/effects/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Reward.h"
#include "game/rules/Forward.h"

namespace Game::Rewards {

// The one way in which players get something: from chests, daily rewards, purchases and gifts. All of it
// belongs to the player, and is saved, before `Give` returns. What flies over the screen afterwards only
// shows it; it may be cut off at any time.
class RewardGiver final {
public:
    RewardGiver(Managers::CoinManager::CoinManager& coins, Managers::BonusManager::BonusManager& bonuses,
                Managers::BoosterManager::BoosterManager& boosters,
                Managers::EnergyManager::EnergyManager& energy, Managers::LifesManager::LifesManager& lifes,
                const Managers::GameAccessManager::GameAccessManager& access,
                Managers::SaveManager::ISaveManager& saveManager, Effects::FXDroppableItemManager& flights,
                Engine::SignalBus& signalBus, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);

    void Give(const std::vector<Reward>& rewards, const RewardOrigin& origin);

private:
    // How many go where; both may be shown.
    struct Split {
        int ToCounter = 0;
        int ToStorage = 0;
    };

    void GiveOne(const Reward& reward, const RewardOrigin& origin);
    void GiveCoins(int count, const RewardOrigin& origin);
    void GiveItem(const Reward& reward, const RewardOrigin& origin);
    void GiveRestores(int count, const RewardOrigin& origin);
    void GiveEnergyMaximum(const RewardOrigin& origin);
    void GiveEnergyInfinity(int minutes, const RewardOrigin& origin);
    Split SplitEnergy(int count, ERestoreRounding rounding) const;
    Split SplitLifes(int count) const;
    void Bank(int count, const RewardOrigin& origin);
    void FlyCoins(const RewardFlight& flight, int before);
    void PlayFlying() const;
    bool PaysWithEnergy() const;
    void Report(const Reward& reward, const RewardOrigin& origin) const;

    Managers::CoinManager::CoinManager& _coins;
    Managers::BonusManager::BonusManager& _bonuses;
    Managers::BoosterManager::BoosterManager& _boosters;
    Managers::EnergyManager::EnergyManager& _energy;
    Managers::LifesManager::LifesManager& _lifes;
    const Managers::GameAccessManager::GameAccessManager& _access;
    Managers::SaveManager::ISaveManager& _saveManager;
    Effects::FXDroppableItemManager& _flights;
    Engine::SignalBus& _signalBus;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
};

}  // namespace Game::Rewards
