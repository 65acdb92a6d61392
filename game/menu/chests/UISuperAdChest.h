#pragma once

#include "game/menu/chests/UIChest.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"

namespace Game::UI {

// Fills with the ads that the player watches anywhere in the game. Only those who are in the test have it.
class UISuperAdChest final : public UIChest {
public:
    void Construct(Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::ABTestManager::ABTestManager& abTestManager,
                   const Managers::ChestManager::ChestManager& chestManager);

private:
    void UpdateState() override;
    bool IsThere(const Managers::SaveManager::ISaveStorage& storage) const;
    void OnOpenClick() override;
    Explanation Explain() const override;

    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::ABTestManager::ABTestManager* _abTestManager = nullptr;
    const Managers::ChestManager::ChestManager* _chestManager = nullptr;
};

}  // namespace Game::UI
