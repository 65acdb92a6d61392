#pragma once

#include <string>

#include "game/core/Forward.h"
#include "game/economy/Forward.h"

namespace Game::Managers::EnergyManager {

// How long it takes to the next point of energy, or to the end of endless energy; empty when there is nothing
// to wait for.
std::string GetTimerText(const Systems::LocalizationSystem& texts, const EnergyManager& energy);

}  // namespace Game::Managers::EnergyManager
