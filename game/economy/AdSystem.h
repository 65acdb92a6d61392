#pragma once

namespace Game::Managers::SaveManager {
class ISaveManager;
}

namespace Game::Systems {

// Keeps count of when the next ad is due.
class AdSystem final {
public:
    explicit AdSystem(Managers::SaveManager::ISaveManager& saveManager) : _saveManager(saveManager) {}

    // With every load of a level.
    void DecreaseAdBoosterRewardScore();
    void DecreaseInterstitialScore();

private:
    Managers::SaveManager::ISaveManager& _saveManager;
};

}  // namespace Game::Systems
