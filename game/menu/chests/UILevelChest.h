/*
 * Declares the chest that depends on the player's level; the look, the buttons and the popup come
 * from UIChest, which calls the three private overrides.
 */
#pragma once

#include "game/core/Forward.h"
#include "game/menu/chests/UIChest.h"
#include "game/rewards/Forward.h"
#include "game/rules/Forward.h"

namespace Game::UI {

// Is ready at certain levels.
class UILevelChest final : public UIChest {
public:
    void Construct(const Managers::ChestManager::LevelChestTarget& target,
                   const Managers::GameManager::GameManager& gameManager,
                   const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager);

private:
    // Also the handler of the signals that Construct subscribes to, so it must cope with being
    // called repeatedly.
    void UpdateState() override;
    void OnOpenClick() override;
    Explanation Explain() const override;

    // Borrowed and read only; null until Construct, and UpdateState uses them unchecked.
    const Managers::ChestManager::LevelChestTarget* _target = nullptr;
    const Managers::GameManager::GameManager* _gameManager = nullptr;
    const Managers::LevelCompletedManager::LevelCompletedManager* _levelCompletedManager = nullptr;
};

}  // namespace Game::UI
