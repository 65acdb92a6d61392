#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/BoosterPlayerSettings.h"

namespace Game::Managers::BoosterManager {

// Free boosters, each granted for one level, whose number counts from 1. A grant is saved until the level's
// boosters have been applied, so that closing the game in between takes nothing away.
class BoosterPromoHandler final {
public:
    BoosterPromoHandler(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager);

    void SetPromoBooster(BoosterType type, int level);
    // Once, if it was granted more often.
    void RemovePromoBooster(BoosterType type, int level);
    // In the order in which they were granted.
    std::vector<BoosterType> GetPromoBoosters(int level) const;
    bool CheckPromoBooster(BoosterType type, int level) const;
    bool CheckPromoBooster(int level) const { return !GetPromoBoosters(level).empty(); }
    bool IsEmptyPromoBoosters() const { return _settings.promoBoosters.empty(); }

    // What is saved takes the place of what is known; if nothing is saved, that stays.
    void Load();

private:
    void Forget() { _settings = {}; }
    void Save();

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    BoosterPromoSettings _settings;
};

}  // namespace Game::Managers::BoosterManager
