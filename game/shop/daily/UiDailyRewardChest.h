#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// The menu's way to the daily rewards, there once they are unlocked. It shows whether one can be taken, and
// the first time a lesson points at it.
class UiDailyRewardChest final : public Engine::Component {
public:
    void Construct(Managers::DailyRewardsManager::DailyRewardsManager& dailyRewardsManager,
                   MenuWindowManager& windowManager, Managers::SaveManager::ISaveManager& saveManager,
                   Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

    void UpdateState();
    void OnOpenClick();

private:
    // The first time, once the menu is there and nothing else is said.
    void OnTabOpened(const TabWindowOpenedSignal& signal);

    Managers::DailyRewardsManager::DailyRewardsManager* _dailyRewardsManager = nullptr;
    MenuWindowManager* _windowManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    Engine::Link<Engine::Button> _openButton;
    // Shown while a reward waits.
    Engine::Link<Engine::Object> _ready;
};

}  // namespace Game::UI
