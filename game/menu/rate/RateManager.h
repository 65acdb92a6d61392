#pragma once

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/effects/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/ERateTrigger.h"
#include "game/records/RateSettings.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {
struct CloseWindowSignal;
}

namespace Game::Managers::RateManager {

// Asks the player to rate the game when he has just taken something good out of a chest: for the first time
// as the rule says, then once a day at most, until he has answered for good. It goes with the menu.
class RateManager final : public Engine::IInitializable {
public:
    RateManager(Engine::SignalBus& signalBus, UI::MenuWindowManager& windowManager,
                SaveManager::ISaveManager& saveManager, AsyncManager::AsyncManager& asyncManager,
                const NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                const RateSettings& rateSettings,
                const RemoteSettingsManager::RemoteSettingsManager& remoteSettings,
                const Effects::FXDroppableItemManager& flights);
    void Initialize() override;

    // He has answered for good.
    void Rated();

private:
    void OnCloseWindow(const UI::CloseWindowSignal& signal);
    bool IsFirstTime(ERateTrigger trigger) const;
    bool IsTimeAgain() const;
    // Once all windows are closed and what he got has landed.
    Engine::Routine Ask(ERateTrigger trigger);

    Engine::SignalBus& _signalBus;
    UI::MenuWindowManager& _windowManager;
    SaveManager::ISaveManager& _saveManager;
    AsyncManager::AsyncManager& _asyncManager;
    const NetworkTimeManager::INetworkTimeManager& _networkTimeManager;
    const RateSettings& _rateSettings;
    const RemoteSettingsManager::RemoteSettingsManager& _remoteSettings;
    const Effects::FXDroppableItemManager& _flights;
    Engine::RoutineHandle _waiting;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::RateManager
