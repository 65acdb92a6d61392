/*
 * Declares the window that gives one day's present, with the day handed over as a parameter and
 * the opening and taking inherited from RewardWindow.
 */
#pragma once

#include "game/persistence/Forward.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/rewards/Forward.h"
#include "game/shop/chests/RewardWindow.h"

namespace Game::UI {

struct DailyRewardWindowParams {
    Managers::DailyRewardsManager::EDay Day = Managers::DailyRewardsManager::EDay::Day1;
};

// Today's present.
class DailyRewardWindow final : public RewardWindow {
public:
    using Params = DailyRewardWindowParams;

    void Construct(WindowManager& globalWindows,
                   Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                   Managers::SaveManager::ISaveManager& saveManager);
    // Show reads the day from here for both the picture and the contents, and OnTaking reports it.
    // It has to be set before Show, or Day1 or the day of the last visit is used.
    void SetParams(Params params) { _params = params; }
    void Show() override;

private:
    void OnTaking() override;
    Rewards::RewardOrigin GetOrigin() const override;
    // Explains what comes tomorrow, the first time.
    void OnTaken() override;

    WindowManager* _globalWindows = nullptr;
    Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewardsManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Params _params;
};

}  // namespace Game::UI
