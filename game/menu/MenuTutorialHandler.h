#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/rules/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Gives the player some of each booster when he reaches the level that unlocks it, once, and shows them until
// he has taken them.
class MenuTutorialHandler final : public Engine::IInitializable {
public:
    MenuTutorialHandler(const Managers::BoosterManager::BoosterManager& boosterManager,
                        const MenuWindowManagerMirror& menuWindows, Engine::SignalBus& signalBus,
                        Managers::SaveManager::ISaveManager& saveManager, Rewards::RewardGiver& rewardGiver);
    void Initialize() override;

private:
    void OnTabOpened(const TabWindowOpenedSignal& signal);
    const Managers::BoosterManager::IBooster* FindUnlocked(int level) const;
    void GiveOnce(const Managers::BoosterManager::IBooster& booster,
                  Managers::SaveManager::ISaveStorage& storage);

    const Managers::BoosterManager::BoosterManager& _boosterManager;
    const MenuWindowManagerMirror& _menuWindows;
    Engine::SignalBus& _signalBus;
    Managers::SaveManager::ISaveManager& _saveManager;
    Rewards::RewardGiver& _rewardGiver;
};

}  // namespace Game::UI
