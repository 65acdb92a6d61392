#pragma once

#include <string>

#include "game/records/Forward.h"

namespace Game::Managers::BoosterManager {

struct BoosterBalanceSettings;

// A booster that the player can select before a level.
class IBooster {
public:
    virtual ~IBooster() = default;
    // The live record, which is saved.
    virtual BoosterPlayerSettings& Settings() = 0;
    virtual const BoosterBalanceSettings& BalanceSettings() const = 0;
    // Spends it if it is selected.
    virtual void Apply() = 0;
    virtual void Select() = 0;
    virtual void Unselect() = 0;
    virtual std::string GetBoosterIcon() const = 0;
    virtual bool IsSelected() const = 0;
};

}  // namespace Game::Managers::BoosterManager
