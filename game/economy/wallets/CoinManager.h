#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"

namespace Game::Managers::CoinManager {

struct CoinSettings {
    // Of a player who never had any.
    int StartCoinsValue = 0;
    int CoinsPerLevel = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// The player's coins. Changes stay in memory until `SaveCoins`, which ends every purchase and reward.
class CoinManager final : public Engine::IInitializable {
public:
    CoinManager(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                const CoinSettings& settings)
        : _saveManager(saveManager), _signalBus(signalBus), _settings(settings) {}
    void Initialize() override;

    int GetCount() const { return _currentCount; }
    bool HasCount(int count) const { return _currentCount >= count; }
    int GetCoinsPerLevel() const { return _settings.CoinsPerLevel; }
    // Without a signal the counters stay as they are, for coins that are still flying there.
    void Increase(int count, bool fireSignal);
    // Refused, with an assertion in the log, if there are fewer.
    void Decrease(int count);
    void SaveCoins();

private:
    void Load();
    void OnProfileReplaced();

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    const CoinSettings& _settings;
    int _currentCount = 0;
};

}  // namespace Game::Managers::CoinManager
