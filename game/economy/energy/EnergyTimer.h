#pragma once

#include <string>

namespace Game::Systems {
class LocalizationSystem;
}

namespace Game::Managers::EnergyManager {

class EnergyManager;

// How long it takes to the next point of energy, or to the end of endless energy; empty when there is nothing
// to wait for.
std::string GetTimerText(const Systems::LocalizationSystem& texts, const EnergyManager& energy);

}  // namespace Game::Managers::EnergyManager
