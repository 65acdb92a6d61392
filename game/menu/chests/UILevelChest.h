#pragma once

#include "game/menu/chests/UIChest.h"

namespace Game::Managers::ChestManager {
class LevelChestTarget;
}
namespace Game::Managers::GameManager {
class GameManager;
}
namespace Game::Managers::LevelCompletedManager {
class LevelCompletedManager;
}

namespace Game::UI {

// Is ready at certain levels.
class UILevelChest final : public UIChest {
public:
    void Construct(const Managers::ChestManager::LevelChestTarget& target,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager);

private:
    void UpdateState() override;
    void OnOpenClick() override;
    Explanation Explain() const override;

    const Managers::ChestManager::LevelChestTarget* _target = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
};

}  // namespace Game::UI
