/*
 * Turns the seconds left into a clock text, with hours only where there are some, and wraps it in
 * a translated phrase for ordinary waits under an hour.
 */
#include "game/economy/energy/EnergyTimer.h"

#include <fmt/format.h>

#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/energy/EnergyManager.h"

namespace Game::Managers::EnergyManager {

std::string GetTimerText(const Systems::LocalizationSystem& texts, const EnergyManager& energy) {
    const float rest = energy.TimeToRestore();
    if (rest <= 0) return "";
    // Drops the fraction: 3725.9 gives 1:02:05, and 0.5 still gives 0:00.
    const int seconds = static_cast<int>(rest);
    const int hours = seconds / 3600;
    const int minutes = seconds / 60 % 60;
    if (hours > 0) return fmt::format("{}:{:02}:{:02}", hours, minutes, seconds % 60);
    const auto text = fmt::format("{}:{:02}", minutes, seconds % 60);
    return energy.IsInfinity() ? text : texts._("ui.energy.timer"_text, {text});
}

}  // namespace Game::Managers::EnergyManager
