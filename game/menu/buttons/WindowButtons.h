#pragma once

#include "game/economy/Forward.h"
#include "game/menu/buttons/UIButton.h"

// The menu's buttons that open a window.
namespace Game::UI {

class UISettingsButton final : public UIButton {
    void OnButtonClick() override;
};

class UIMarketButton final : public UIButton {
    void OnButtonClick() override;
};

// Beside the coins.
class UICoinsAddButton final : public UIButton {
    void OnButtonClick() override;
};

// Works only while energy is missing.
class UIRestoreEnergyButton final : public UIButton {
public:
    void Construct(const Managers::EnergyManager::EnergyManager& energyManager);
    void Start() override { Refresh(); }

private:
    void Refresh();
    void OnButtonClick() override;

    const Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
};

// The same for lives.
class UIRestoreLifeButton final : public UIButton {
public:
    void Construct(const Managers::LifesManager::LifesManager& lifesManager);
    void Start() override { Refresh(); }

private:
    void Refresh();
    void OnButtonClick() override;

    const Managers::LifesManager::LifesManager* _lifesManager = nullptr;
};

}  // namespace Game::UI
