#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"
#include "game/rules/boosters/Booster.h"
#include "game/shared/Forward.h"

namespace Game::Managers::BoosterManager {

// One list for each group of players; each holds both boosters.
struct BoosterSettings {
    std::vector<BoosterBalanceSettings> BoosterSettingsA;
    std::vector<BoosterBalanceSettings> BoosterSettingsB;
    std::vector<BoosterBalanceSettings> BoosterSettingsC;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's boosters, for the whole run: it counts and saves them, remembers which are selected for the
// next level, and spends those when that begins. What was granted for free is used instead of an own one.
class BoosterManager final : public Engine::IInitializable, public Engine::IDisposable {
public:
    BoosterManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                   const BoosterSettings& settings, const BoosterPromoHandler& promoHandler,
                   const LevelSettingsManager::PlayedLevel& level, Engine::Random& random,
                   Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;
    void Dispose() override;

    // Acceleration, then the start pack.
    std::vector<IBooster*> GetBonuses() const;
    // Throws std::out_of_range for a type that players cannot own.
    IBooster& GetBooster(BoosterType type) const;
    // Counts have no limits. Types that players cannot own are ignored.
    void IncreaseBoosterCount(BoosterType type, int count);
    void DecreaseBoosterCount(BoosterType type, int count);
    // One of those that can be used in a level, whose number counts from 1. Throws std::logic_error if there
    // is none yet.
    BoosterType GetRandomBooster(int levelNumber) const;

private:
    void OnProfileReplaced();
    void LoadLastState();
    void SaveCurrentState();
    const std::vector<BoosterBalanceSettings>& GetBalanceSettings() const;
    IBooster* Find(BoosterType type) const;
    bool ChangeCount(BoosterType type, int change);
    void Spend(BoosterType type);
    void UnselectAll();
    void ApplyAll();
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    const BoosterSettings& _settings;
    const BoosterPromoHandler& _promoHandler;
    const LevelSettingsManager::PlayedLevel& _level;
    Engine::Random& _random;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    std::vector<std::unique_ptr<Booster>> _boosters;
};

}  // namespace Game::Managers::BoosterManager
