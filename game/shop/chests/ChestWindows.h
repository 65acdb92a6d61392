#pragma once

#include "game/economy/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"
#include "game/shop/chests/BaseChestWindow.h"

namespace Game::UI {

// For levels won.
class ChestLevelWindow final : public BaseChestWindow {
public:
    void Construct(Managers::ChestManager::LevelChestTarget& target) { _target = &target; }

private:
    Managers::ChestManager::EChestType GetType() const override {
        return Managers::ChestManager::EChestType::LevelChest;
    }
    void OnTaking() override;

    Managers::ChestManager::LevelChestTarget* _target = nullptr;
};

// For stars, which it takes.
class ChestStarWindow final : public BaseChestWindow {
public:
    void Construct(Managers::StarManager::StarManager& starManager) { _starManager = &starManager; }

private:
    Managers::ChestManager::EChestType GetType() const override {
        return Managers::ChestManager::EChestType::StarChest;
    }
    void OnTaking() override;

    Managers::StarManager::StarManager* _starManager = nullptr;
};

// For an ad, which comes before it opens. An ad that fails opens it all the same; one that cannot be shown
// costs the chest.
class ChestAdWindow final : public BaseChestWindow {
public:
    void Construct(WindowManager& globalWindows, MenuWindowManager& menuWindows,
                   Managers::NetworkManager::INetworkManager& network,
                   const Managers::NetworkTimeManager::INetworkTimeManager& time);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    void OnOpenClick() override;
    // The bot watches no ads.
    void OnBotOpenClick() { OpenNow(); }

private:
    Managers::ChestManager::EChestType GetType() const override {
        return Managers::ChestManager::EChestType::AdChest;
    }
    void OpenNow();
    void Refuse();
    // From now on the next one has to be waited for.
    void MarkOpened();
    void OnTaking() override;
    void OnTaken() override;
    void OnNetworkStatusChanged();

    WindowManager* _globalWindows = nullptr;
    MenuWindowManager* _menuWindows = nullptr;
    Managers::NetworkManager::INetworkManager* _network = nullptr;
    const Managers::NetworkTimeManager::INetworkTimeManager* _time = nullptr;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Object> _description;
    bool _isOpened = false;
};

// For many ads, watched anywhere.
class ChestSuperAdWindow final : public BaseChestWindow {
public:
    void Construct(Managers::NetworkManager::INetworkManager& network);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;
    void OnOpenClick() override;
    void OnBotOpenClick() { OnOpenClick(); }

private:
    Managers::ChestManager::EChestType GetType() const override {
        return Managers::ChestManager::EChestType::SuperAdChest;
    }
    void OnTaking() override;
    void OnTaken() override;

    Managers::NetworkManager::INetworkManager* _network = nullptr;
    Engine::Link<Engine::Button> _closeButton;
    // When it was opened. One that doubles what is in it counts for the next chest.
    int _watchedAds = 0;
};

}  // namespace Game::UI
