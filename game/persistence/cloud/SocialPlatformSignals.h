#pragma once

#include <cstdint>
#include <string>

// Events for the platform's games service.
namespace Game::Managers::SocialPlatformManager {

struct AchievementProgressedSignal {
    // Of the achievement.
    std::string String;
    float Value = 0;
};

struct AchievementUnlockedSignal {
    std::string String;
};

struct ScoreReportedSignal {
    // Of the leaderboard.
    std::string String;
    std::int64_t Count = 0;
};

}  // namespace Game::Managers::SocialPlatformManager
