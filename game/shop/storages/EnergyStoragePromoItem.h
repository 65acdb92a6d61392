/*
 * Declares the item that trades an ad for energy: Refresh shows or hides it, and a click starts
 * the ad whose result comes back to OnAdShown.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// Energy for an ad, once a day.
class EnergyStoragePromoItem final : public Engine::Component {
public:
    void Construct(Managers::EnergyManager::EnergyManager& energyManager, WindowManager& windowManager,
                   Systems::AdSystem& adSystem, Systems::LocalizationSystem& localizationSystem,
                   Engine::SignalBus& signalBus);
    void Fields(Engine::FieldVisitor& visit) override;

    // There while it can be had.
    void Refresh();
    void OnReceiveButtonClick();

private:
    void Localize();
    // Runs when the ad's promise resolves; a rejection goes straight to ShowAdErrorWindow.
    void OnAdShown(Systems::AdShowResult result);
    void ShowAdErrorWindow();

    // The four pointers are set by Construct and null before it; the item does not delete them.
    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    WindowManager* _windowManager = nullptr;
    Systems::AdSystem* _adSystem = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Engine::Link<Engine::Button> _receiveButton;
    Engine::Link<Engine::Label> _reasonText;
};

}  // namespace Game::UI
