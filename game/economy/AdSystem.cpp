/*
 * Takes one off either ad score in the active storage; saving is left to others, and an active
 * storage has to exist.
 */
#include "game/economy/AdSystem.h"

#include <algorithm>

#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems {

void AdSystem::DecreaseAdBoosterRewardScore() {
    auto& storage = *_saveManager.GetActiveStorage();
    storage.SetAdBoosterRewardScore(storage.GetAdBoosterRewardScore() - 1);
}

void AdSystem::DecreaseInterstitialScore() {
    auto& storage = *_saveManager.GetActiveStorage();
    // The score stops at 0: from 1 it goes to 0, and from 0 it stays there.
    int score = std::max(storage.GetInterstitialScore() - 1, 0);
    storage.SetInterstitialScore(score);
    LogSystem::Trace(fmt::format("Interstitial score: {}", score));
}

}  // namespace Game::Systems
