#pragma once

#include <functional>
#include <memory>

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "game/level/IBonus.h"
#include "game/records/BonusBalanceSettings.h"

// The bonuses that a player arms while he plays. They only know whether they are armed and how many there
// are; what a bonus does is done by map objects, workers and the undo of orders, on the same signals.
namespace Game::Managers::BonusManager {

class Bonus : public IBonus {
public:
    Bonus(Engine::SignalBus& signalBus, std::shared_ptr<BonusPlayerSettings> settings,
          const BonusBalanceSettings& balanceSettings);

    BonusPlayerSettings& Settings() override { return *_settings; }
    const BonusBalanceSettings& BalanceSettings() const override { return _balanceSettings; }
    // Signals of other bonuses, and the end of one that is not armed, change nothing.
    void Start(const StartBonusSignal& signal) override;
    void Stop(const StopBonusSignal& signal) override;
    void Cancel(const CancelBonusSignal& signal) override;
    std::string GetBonusIcon() const override;
    float GetLastTime() const override { return 0; }
    float GetNormalLastTime() const override { return 0; }

    std::shared_ptr<BonusPlayerSettings> ShareSettings() const { return _settings; }

protected:
    bool IsArmed() const { return _settings->State == BonusState::Start; }

private:
    // It was applied.
    virtual void OnUsed() {}
    // False if it was not armed.
    bool Disarm(BonusType type);

    std::shared_ptr<BonusPlayerSettings> _settings;
    BonusBalanceSettings _balanceSettings;
    Engine::Lifetime _lifetime;
};

// Costs a charge each time it is used.
class HammerBonus final : public Bonus {
public:
    HammerBonus(Engine::SignalBus& signalBus, std::shared_ptr<BonusPlayerSettings> settings,
                const BonusBalanceSettings& balanceSettings, std::function<void()> spend);
    float GetLastTime() const override { return IsArmed() ? 1 : 0; }

private:
    void OnUsed() override { _spend(); }
    std::function<void()> _spend;
};

// Takes back the latest order, as often as the player likes.
class CancelBonus final : public Bonus {
    using Bonus::Bonus;
};

}  // namespace Game::Managers::BonusManager
