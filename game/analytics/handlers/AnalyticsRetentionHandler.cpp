/*
 * Compares today's UTC day with the day kept in the save and reports which retention marks the
 * player has reached. The first run finds no date, writes today's and reports nothing. On later
 * runs TrackRetention passes the days between the two dates to Report, which skips marks already
 * flagged in the save and tells whether it has flagged new ones. Only then is the save written.
 */
#include "game/analytics/handlers/AnalyticsRetentionHandler.h"

#include <fmt/format.h>

#include <chrono>
#include <cstdio>
#include <optional>

#include "engine/time/Clock.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

namespace {

using namespace std::chrono;

constexpr const char* dateKey = "retention_handler_date";
// Must stay in ascending order, since Report stops at the first mark that lies ahead.
constexpr int marks[] = {1, 3, 7, 14, 21, 28};

// Month first and padded with zeros: 7 March 2024 becomes "03/07/2024". Read expects the same
// order.
std::string Write(year_month_day date) {
    return fmt::format("{:02}/{:02}/{:04}", unsigned(date.month()), unsigned(date.day()), int(date.year()));
}

// Gives nothing for an empty text, for one with fewer than three numbers, and for a day that the
// calendar lacks, such as "02/30/2024".
std::optional<sys_days> Read(const std::string& text) {
    unsigned month = 0, day = 0;
    int year = 0;
    if (std::sscanf(text.c_str(), "%2u/%2u/%4d", &month, &day, &year) != 3) return std::nullopt;
    const year_month_day date{std::chrono::year(year), std::chrono::month(month), std::chrono::day(day)};
    if (!date.ok()) return std::nullopt;
    return sys_days(date);
}

}  // namespace

void AnalyticsRetentionHandler::TrackRetention() {
    auto& save = *_saveManager.GetActiveStorage();
    // The division drops the time of day, so calendar days in UTC are counted, not spans of 24
    // hours. A start at 23:00 and a return at 01:00 are one day apart.
    const sys_days today(days(static_cast<int>(_clock.Utc() / 86400)));
    const auto first = Read(save.Get<std::string>(dateKey, {}));
    // A damaged date counts as none.
    if (!first) return save.Set(dateKey, Write(today));
    if (Report((today - *first).count())) _saveManager.Save(false);
}

bool AnalyticsRetentionHandler::Report(int days) {
    auto& save = *_saveManager.GetActiveStorage();
    bool hasReported = false;
    // Needs exactly one day: a player who first returns on day 2 never gets this report, though he
    // still gets mark 1 below.
    if (days == 1 && !save.GetRollingRetentionEvent(1)) {
        save.SetRollingRetentionEvent(1);
        _analytics.Report(UserReturnedRolling{1});
        hasReported = true;
    }
    // Catches up on marks that were passed while the player was away: a first return on day 8
    // reports 1, 3 and 7, then stops at 14. A negative number of days, after the clock was set
    // back, reports nothing.
    for (int mark : marks) {
        if (mark > days) break;
        if (save.GetRetentionEvent(mark)) continue;
        save.SetRetentionEvent(mark);
        _analytics.Report(UserReturned{mark});
        hasReported = true;
    }
    return hasReported;
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
