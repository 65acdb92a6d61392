#pragma once

#include <chrono>
#include <memory>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"
#include "game/records/EnergySettings.h"
#include "game/shared/Forward.h"

namespace Game::Managers::EnergyManager {

struct BalanceSettings {
    int EnergyPerGame = 5;
    int MaxCount = 50;
    // Minutes for one point.
    float RestTime = 5;

    float GetRestTimeInSeconds() const { return RestTime * 60; }
    void Fields(Engine::FieldVisitor& visit);
};

// The player's energy, which starting a level costs. It comes back point by point, also while the game is
// closed, and costs nothing while infinite energy runs. Whoever spends it asks `HasEnergy` first. Every
// change is stored at once and announced by EnergyCountChangedSignal.
class EnergyManager final : public Engine::IInitializable,
                            public Engine::ITickable,
                            public Engine::IDisposable {
public:
    EnergyManager(Engine::SignalBus& signalBus, const BalanceSettings& settings,
                  SaveManager::ISaveManager& saveManager,
                  NetworkTimeManager::INetworkTimeManager& networkTimeManager, const Engine::Clock& clock);
    void Initialize() override;
    void Tick() override;
    void Dispose() override;

    bool IsFull() const { return IsInfinity() || GetCurrentEnergy() == GetMaximumEnergy(); }
    bool IsInfinity() const { return _record->LastInfinityTime > 0; }
    bool HasEnergy() const { return IsInfinity() || GetCurrentEnergy() >= EnergyPerGame(); }
    int GetCurrentEnergy() const { return _record->CurrentCount; }
    int GetMaximumEnergy() const { return _record->CurrentMaxCount; }
    int NotEnoughEnergy() const { return GetMaximumEnergy() - GetCurrentEnergy(); }
    int EnergyPerGame() const { return _settings.EnergyPerGame; }
    // Seconds to the next point, or to the end of infinite energy; -1 when there is nothing to wait for.
    float TimeToRestore() const;
    // When it will be full again, by the clock on the player's wall.
    std::chrono::local_seconds GetRestoreTime() const;

    void SpendEnergy();
    void RestoreEnergy(int count);
    // By ten points, and fills it.
    void IncreaseMaximumEnergy();
    void AddInfinityEnergy(float hours);

private:
    void OnProfileReplaced();
    void LoadSettings();
    void ResetMaximumOfOldPlayers();
    void CountInfinityDown(double now);
    void CatchUp(double now);
    void Change(int count);
    void Store();
    void Announce();
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);

    Engine::SignalBus& _signalBus;
    const BalanceSettings& _settings;
    SaveManager::ISaveManager& _saveManager;
    NetworkTimeManager::INetworkTimeManager& _networkTimeManager;
    const Engine::Clock& _clock;
    // Shared with the save. The first one stands in until `Initialize`.
    std::shared_ptr<GameSettings> _record = std::make_shared<GameSettings>();
    // Seconds to the next point.
    float _timeout = 0;
};

}  // namespace Game::Managers::EnergyManager
