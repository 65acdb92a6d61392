#pragma once

#include <cstdint>

#include "engine/container/Container.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/rules/Forward.h"

namespace Game::Systems::AnalyticsSystem {

// What reports tell of the player beside the event itself.
class AnalyticsGlobalContext final {
public:
    AnalyticsGlobalContext(Managers::SaveManager::ISaveManager& saveManager,
                           Engine::Lazy<Managers::BoosterManager::BoosterManager> boosterManager,
                           Engine::Lazy<Managers::BonusManager::BonusManager> bonusManager,
                           Engine::Lazy<PremiumMarket::PremiumMarket> premiumMarket)
        : _saveManager(saveManager),
          _boosterManager(boosterManager),
          _bonusManager(bonusManager),
          _premiumMarket(premiumMarket) {}

    // The level that is played or comes next, from 1. Random levels count as the one after the last.
    int GetCurrentLevel() const;
    // What all the player's boosters and bonuses would cost.
    std::int64_t GetCoinsInItems() const;

private:
    Managers::SaveManager::ISaveManager& _saveManager;
    Engine::Lazy<Managers::BoosterManager::BoosterManager> _boosterManager;
    Engine::Lazy<Managers::BonusManager::BonusManager> _bonusManager;
    Engine::Lazy<PremiumMarket::PremiumMarket> _premiumMarket;
};

}  // namespace Game::Systems::AnalyticsSystem
