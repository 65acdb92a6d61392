#pragma once

namespace Game::Managers::GameManager {

// The pages of the menu.
enum class ETab : int { Home = 0, PremiumMarket = 1, EnergyStorage = 2, Teams = 3, Leaders = 4 };

}  // namespace Game::Managers::GameManager
