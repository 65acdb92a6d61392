/*
 * Turns a duration into localized text by cutting it into whole units, dropping those below one
 * and joining the rest. The public functions collect their units in a Parts object, largest first,
 * and then choose between the countdown sentence, a plain list and the one-minute fallback. The
 * language is the one selected in the given LocalizationSystem at the time of the call.
 */
#include "game/core/localization/FormatHelper.h"

#include <fmt/format.h>

#include <chrono>
#include <vector>

#include "game/core/localization/LocalizationSystem.h"

namespace Game::FormatHelper {

using Systems::LocalizationSystem;

namespace {

using Days = std::chrono::duration<std::int64_t, std::ratio<86400>>;

// By the number of units.
Engine::TextKey CountdownKey(std::size_t units) {
    // Any count but 1 and 2 takes the last key, even 0, so callers ask IsEmpty first.
    if (units == 1) return "ui.market.sale.countdown_1"_text;
    return units == 2 ? "ui.market.sale.countdown_2"_text : "ui.market.sale.countdown_3"_text;
}

class Parts final {
public:
    explicit Parts(const LocalizationSystem& localization) : _localization(localization) {}

    // Numbers below 1 add nothing, so a negative duration also ends in the one-minute fallback.
    // The order of the calls is the order in the text: 2 days and 5 minutes put the days in {0}
    // and the minutes in {1}.
    void Add(const Engine::TextKey& unit, std::int64_t number) {
        if (number >= 1) _texts.push_back(UnitText(unit, number));
    }

    // Nothing to show is shown as a minute.
    bool IsEmpty() const { return _texts.empty(); }
    std::string OneMinute() const {
        return _localization._("ui.market.sale.countdown_1"_text,
                               {UnitText("ui.market.sale.countdown.minutes"_text, 1)});
    }

    std::string AsCountdown() const { return _localization._(CountdownKey(_texts.size()), _texts); }
    std::string AsList() const { return fmt::format("{}", fmt::join(_texts, " ")); }

private:
    std::string UnitText(const Engine::TextKey& unit, std::int64_t number) const {
        return _localization._(unit, {fmt::to_string(number)});
    }

    const LocalizationSystem& _localization;
    std::vector<std::string> _texts;
};

// Cuts towards zero: 119 seconds are 1 minute.
template <class Unit>
std::int64_t Whole(TimeSpan time) {
    return std::chrono::duration_cast<Unit>(time).count();
}

Parts SplitDHM(const LocalizationSystem& localization, TimeSpan time) {
    Parts parts(localization);
    parts.Add("ui.market.sale.countdown.days"_text, Whole<Days>(time));
    // The remainder leaves out what the larger unit has already counted: 1500 minutes are 1 day,
    // 25 % 24 = 1 hour and 1500 % 60 = 0 minutes, which are dropped.
    parts.Add("ui.market.sale.countdown.hours"_text, Whole<std::chrono::hours>(time) % 24);
    parts.Add("ui.market.sale.countdown.minutes"_text, Whole<std::chrono::minutes>(time) % 60);
    return parts;
}

}  // namespace

std::string FormatTimeSpanCountDownDHM(const LocalizationSystem& localization, TimeSpan time) {
    auto parts = SplitDHM(localization, time);
    return parts.IsEmpty() ? parts.OneMinute() : parts.AsCountdown();
}

std::string FormatTimeSpanDHM(const LocalizationSystem& localization, TimeSpan time) {
    auto parts = SplitDHM(localization, time);
    return parts.IsEmpty() ? parts.OneMinute() : parts.AsList();
}

std::string FormatTimeSpanHM(const LocalizationSystem& localization, TimeSpan time) {
    Parts parts(localization);
    // No days are shown here, so the hours are not cut at 24: 1500 minutes give 25 hours.
    parts.Add("ui.market.sale.countdown.hours"_text, Whole<std::chrono::hours>(time));
    parts.Add("ui.market.sale.countdown.minutes"_text, Whole<std::chrono::minutes>(time) % 60);
    return parts.IsEmpty() ? parts.OneMinute() : parts.AsList();
}

}  // namespace Game::FormatHelper
