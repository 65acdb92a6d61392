#pragma once

#include "game/economy/Forward.h"
#include "game/menu/buttons/UIButton.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::ChestManager {
struct ChestOpenSignal;
}

namespace Game::UI {

// Leads to a chest for watching an ad. It is there from time to time, and only while there is an ad to show.
class UIAdChest final : public UIButton {
public:
    void Construct(const Managers::ChestManager::ChestManager& chestManager,
                   Managers::SaveManager::ISaveManager& saveManager,
                   const Managers::NetworkTimeManager::INetworkTimeManager& time,
                   const Systems::AdSystem& adSystem,
                   const Managers::NetworkManager::INetworkManager& networkManager);
    void Start() override { Refresh(); }

private:
    void OnButtonClick() override;
    void Refresh();
    bool IsDue() const;
    bool CanShowAd() const;
    void OnChestOpened(const Managers::ChestManager::ChestOpenSignal& signal);
    void OnCommand(const DevModeCommandSignal& signal);

    const Managers::ChestManager::ChestManager* _chestManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    const Managers::NetworkTimeManager::INetworkTimeManager* _time = nullptr;
    const Systems::AdSystem* _adSystem = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
};

}  // namespace Game::UI
