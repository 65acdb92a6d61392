#pragma once

#include <chrono>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/persistence/Forward.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/shared/Forward.h"

namespace Game::Managers::DailyRewardsManager {

// Another day's reward can be taken, one was taken, or the cycle begins anew.
struct DailyRewardsUpdatedSignal {};

struct DailyRewardsBalance {
    // The first level, from 0, with daily rewards.
    int UnlockLevel = 14;

    void Fields(Engine::FieldVisitor& visit);
};

// A gift a day, each larger than the last, for seven days; then the cycle begins anew. A day after one was
// taken the next can be, for another day: whoever misses that is back at the first, once the network time
// says so. Nothing happens until the time server has answered or will not.
class DailyRewardsManager final : public Engine::IInitializable, public Engine::ITickable {
public:
    DailyRewardsManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                        const NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                        const DailyRewardsBalance& balance, const Engine::Clock& clock);
    void Initialize() override;
    // Opens the next gift once it is due, and begins anew if a day was missed.
    void Tick() override;

    // Seconds until the next reward opens; negative once it has.
    double GetLastTime() const;
    // When it opens, by the clock on the player's wall.
    std::chrono::local_seconds GetRestoreTime() const;
    EDay GetDay() const { return Load().CurrentDay; }
    bool IsOpen() const { return Load().State == EDailyRewardsState::Open; }
    bool TryDayOpened(EDay day) const { return IsOpen() && GetDay() == day; }
    bool IsUnlocked() const;
    // Today's reward is being taken; whoever gives it saves.
    void Open();

private:
    Settings Load() const;
    // Stores and announces it; the next save keeps it.
    void Change(const Settings& settings);
    // Back to the first day, which is open from now on for as long as any other.
    void Reset();
    void OnNetworkTimeReloaded();
    void CorrectLastOpen();
    // The day in which the next reward could be taken has passed.
    bool IsMissed() const;
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    const NetworkTimeManager::INetworkTimeManager& _networkTimeManager;
    const DailyRewardsBalance& _balance;
    const Engine::Clock& _clock;
    bool _isTimeKnown = false;
};

}  // namespace Game::Managers::DailyRewardsManager
