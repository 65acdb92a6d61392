#pragma once

#include <string>

namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::UI::ProductTexts {

// How long energy is endless: in hours up to a day, else in whole days.
std::string EnergyHours(const Systems::LocalizationSystem& texts, int hours);

}  // namespace Game::UI::ProductTexts
