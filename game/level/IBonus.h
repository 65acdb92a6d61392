#pragma once

#include <string>

#include "game/level/Forward.h"
#include "game/records/Forward.h"

namespace Game::Managers::BonusManager {

struct BonusBalanceSettings;
struct CancelBonusSignal;
struct StopBonusSignal;

// A bonus that the player can arm while playing.
class IBonus {
public:
    virtual ~IBonus() = default;
    // The live record, which is saved.
    virtual BonusPlayerSettings& Settings() = 0;
    virtual const BonusBalanceSettings& BalanceSettings() const = 0;
    virtual void Start(const StartBonusSignal& signal) = 0;
    virtual void Stop(const StopBonusSignal& signal) = 0;
    virtual void Cancel(const CancelBonusSignal& signal) = 0;
    virtual std::string GetBonusIcon() const = 0;
    // Above 0 while the bonus is being applied.
    virtual float GetLastTime() const = 0;
    // 0..1 of a timed bonus that has gone by.
    virtual float GetNormalLastTime() const = 0;
};

}  // namespace Game::Managers::BonusManager
