#pragma once

#include <string>

#include "game/core/Forward.h"
#include "game/shared/DateTime.h"

// Durations as the player reads them. What is shorter than a minute counts as one.
namespace Game::FormatHelper {

// Days, hours and minutes in the sentence of a countdown; parts that are zero are left out.
std::string FormatTimeSpanCountDownDHM(const Systems::LocalizationSystem& localization, TimeSpan time);

// Days, hours and minutes with blanks between.
std::string FormatTimeSpanDHM(const Systems::LocalizationSystem& localization, TimeSpan time);

// All hours, and the minutes.
std::string FormatTimeSpanHM(const Systems::LocalizationSystem& localization, TimeSpan time);

}  // namespace Game::FormatHelper
