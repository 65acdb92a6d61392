#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/level/Bonuses.h"
#include "game/persistence/Forward.h"
#include "game/rules/bonuses/Bonuses.h"
#include "game/shared/Forward.h"

namespace Game::Managers::BonusManager {

// One list for each group of players; each holds the hammer and the undo.
struct BonusSettings {
    std::vector<BonusBalanceSettings> SettingsA;
    std::vector<BonusBalanceSettings> SettingsB;
    std::vector<BonusBalanceSettings> SettingsC;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's bonuses, for the whole run: it counts and saves them. Whoever sells, gives or takes one tells
// it here. When a level ends, whatever was armed is put back.
class BonusManager final : public Level::IBonusManager,
                           public Engine::IInitializable,
                           public Engine::IDisposable {
public:
    BonusManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                 const BonusSettings& settings, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;
    void Dispose() override;

    // The undo, then the hammer.
    std::vector<IBonus*> GetBonuses() const;
    IBonus& GetBonus(BonusType type) const override;
    // Counts have no limits. Both throw std::out_of_range for a type that has no bonus.
    void IncreaseBonusCount(BonusType type, int count);
    void DecreaseBonusCount(BonusType type, int count);

private:
    void OnProfileReplaced();
    void LoadLastState();
    void SaveCurrentState();
    void ChangeCount(BonusType type, int change);
    void SpendHammer();
    const std::vector<BonusBalanceSettings>& GetBalanceSettings() const;
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    const BonusSettings& _settings;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    std::unique_ptr<CancelBonus> _cancel;
    std::unique_ptr<HammerBonus> _hammer;
};

}  // namespace Game::Managers::BonusManager
