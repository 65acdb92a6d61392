#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/base/Lifetime.h"

namespace Services {

// The achievements and leaderboards of the platform's games service, for a player who is signed in. Answers
// say whether the service took the report; they come on the main thread in a later frame and are dropped when
// `owner` ends.
class IAchievements {
public:
    using OnReported = std::function<void(bool isSuccess)>;

    virtual ~IAchievements() = default;
    virtual void ReportProgress(const std::string& achievementId, double progress,
                                const Engine::Lifetime::Token& owner, OnReported onAnswer) = 0;
    virtual void Unlock(const std::string& achievementId, const Engine::Lifetime::Token& owner,
                        OnReported onAnswer) = 0;
    virtual void ReportScore(std::int64_t score, const std::string& leaderboardId,
                             const Engine::Lifetime::Token& owner, OnReported onAnswer) = 0;
};

}  // namespace Services
