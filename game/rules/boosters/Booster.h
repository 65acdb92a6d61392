/*
 * Ties one booster's balance values to the player's record of it and remembers whether it is
 * selected. The action that spends it is passed in, so this class needs to know nothing of signals
 * or saving. The selection is kept here and not in the record.
 */
#pragma once

#include <functional>
#include <memory>

#include "game/level/IBooster.h"
#include "game/records/BoosterBalanceSettings.h"

namespace Game::Managers::BoosterManager {

class Booster final : public IBooster {
public:
    using Spend = std::function<void(BoosterType)>;

    Booster(std::shared_ptr<BoosterPlayerSettings> settings, const BoosterBalanceSettings& balanceSettings,
            Spend spend)
        : _settings(std::move(settings)), _balanceSettings(balanceSettings), _spend(std::move(spend)) {}

    BoosterPlayerSettings& Settings() override { return *_settings; }
    const BoosterBalanceSettings& BalanceSettings() const override { return _balanceSettings; }
    void Apply() override;
    void Select() override { _isSelected = true; }
    void Unselect() override { _isSelected = false; }
    std::string GetBoosterIcon() const override;
    bool IsSelected() const override { return _isSelected; }

    // Shares the record itself, not a copy, so whoever holds it sees later changes of the count.
    std::shared_ptr<BoosterPlayerSettings> ShareSettings() const { return _settings; }

private:
    std::shared_ptr<BoosterPlayerSettings> _settings;
    BoosterBalanceSettings _balanceSettings;
    Spend _spend;
    bool _isSelected = false;
};

}  // namespace Game::Managers::BoosterManager
