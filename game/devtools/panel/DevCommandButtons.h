#pragma once

#include "engine/Forward.h"
#include "game/devtools/panel/UIDevButton.h"
#include "game/economy/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/Forward.h"
#include "game/windows/Forward.h"

// Buttons that do one thing at once.
namespace Game::UI {

// Has whoever it concerns do what the content says.
class UIDevCommandButton final : public UIDevButton {
public:
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnButtonClick() override;

    DevModeCommandSignal::ECommand _command{};
};

// What was planned for later is shown within seconds.
class UIDevRescheduleNotifications final : public UIDevButton {
    void OnButtonClick() override;
};

// The daily reward and the chest for an ad can be had again.
class UIDevRestoreChestsButton final : public UIDevButton {
    void OnButtonClick() override;
};

// The panel would lie over what the bot has to tap.
class UIDevAutoPlayButton final : public UIDevButton {
public:
    void Fields(Engine::FieldVisitor& visit) override;

private:
    void OnButtonClick() override;

    Engine::Link<Engine::Toggle> _panelSwitch;
};

// To see that crashes of a press are caught and reported.
class UIDevCrashButton final : public UIDevButton {
    void OnButtonClick() override;
};

class UIDevSkipSaleButton final : public UIDevButton {
public:
    void Construct(Managers::SaleManager::SaleManager& saleManager) { _saleManager = &saleManager; }

private:
    void OnButtonClick() override;

    Managers::SaleManager::SaleManager* _saleManager = nullptr;
};

class UIDevStarsButton final : public UIDevButton {
public:
    void Construct(Managers::StarManager::StarManager& starManager,
                   Managers::SaveManager::ISaveManager& saveManager);

private:
    void OnButtonClick() override;

    Managers::StarManager::StarManager* _starManager = nullptr;
    Managers::SaveManager::ISaveManager* _saveManager = nullptr;
};

class UIGetGemsButton final : public UIDevButton {
public:
    void Construct(Managers::CoinManager::CoinManager& coinManager) { _coinManager = &coinManager; }

private:
    void OnButtonClick() override;

    Managers::CoinManager::CoinManager* _coinManager = nullptr;
};

class UISwitchLanguageButton final : public UIDevButton {
public:
    void Construct(Systems::LocalizationSystem& localizationSystem) {
        _localizationSystem = &localizationSystem;
    }

private:
    void OnButtonClick() override;

    Systems::LocalizationSystem* _localizationSystem = nullptr;
};

// Fetches every level pack, as long as one is missing.
class UIAllPackLoadButton final : public UIDevButton {
public:
    void Construct(Managers::PackManager::PackManager& packManager, MenuWindowManager& menuWindows,
                   WindowManager& globalWindows,
                   const Managers::NetworkManager::INetworkManager& networkManager,
                   Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager);

private:
    void OnButtonClick() override;
    bool IsUseful() const override;

    Managers::PackManager::PackManager* _packManager = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    WindowManager* _globalWindows = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Managers::FreeSpaceManager::IFreeSpaceManager* _freeSpaceManager = nullptr;
};

}  // namespace Game::UI
