#pragma once

namespace Game::Managers::DailyRewardsManager {

enum class EDay : int { Day1 = 1, Day2, Day3, Day4, Day5, Day6, Day7 };

enum class EDailyRewardsState : int { Close = 0, Open = 1 };

// Where the player is in the cycle of daily gifts; kept in the save.
struct Settings {
    // Network time of the last claim.
    double LastOpen = -1;
    EDay CurrentDay = EDay::Day1;
    EDailyRewardsState State = EDailyRewardsState::Open;
};

}  // namespace Game::Managers::DailyRewardsManager
