#pragma once

#include <string>

#include "game/core/Forward.h"

namespace Game::UI::ProductTexts {

// How long energy is endless: in hours up to a day, else in whole days.
std::string EnergyHours(const Systems::LocalizationSystem& texts, int hours);

}  // namespace Game::UI::ProductTexts
