/*
 * Offers energy in return for watching an ad. A click asks the ad system for the show, and its
 * promise leads either to the grant or to an error window. The label, the request and the grant
 * all read their amount from EnergyPerGame(). Visibility follows the ad system but is asked for
 * only in Refresh, so whoever opens the page has to call it.
 */
#include "game/shop/storages/EnergyStoragePromoItem.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using Systems::AdShowResult;
using Systems::AnalyticsSystem::EAnalyticsItemType;

BRENNVALE_COMPONENT(EnergyStoragePromoItem, Engine::Component);

void EnergyStoragePromoItem::Construct(Managers::EnergyManager::EnergyManager& energyManager,
                                       WindowManager& windowManager, Systems::AdSystem& adSystem,
                                       Systems::LocalizationSystem& localizationSystem,
                                       Engine::SignalBus& signalBus) {
    using namespace Managers::AudioManager;
    _energyManager = &energyManager;
    _windowManager = &windowManager;
    _adSystem = &adSystem;
    _localizationSystem = &localizationSystem;
    _receiveButton->AddListener(GetLifetime().GetToken(), [this, &signalBus] {
        signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
        OnReceiveButtonClick();
    });
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &EnergyStoragePromoItem::Localize);
    // The signal tells only of later changes, so the first text is set here, once both managers it
    // needs are stored.
    Localize();
}

void EnergyStoragePromoItem::Fields(Engine::FieldVisitor& visit) {
    visit("ReceiveButton", _receiveButton)("ReasonText", _reasonText);
}

void EnergyStoragePromoItem::Localize() {
    _reasonText->SetText(_localizationSystem->_("ui.energystorage.energy"_text,
                                                {std::to_string(_energyManager->EnergyPerGame())}));
}

void EnergyStoragePromoItem::Refresh() {
    GetObject().SetActive(_adSystem->IsAdEnergyRewardReadyToShow());
}

void EnergyStoragePromoItem::OnReceiveButtonClick() {
    // Stops before the ad, so that nobody watches one for energy that has no room.
    if (_energyManager->IsFull()) {
        return _windowManager->Show<GenericErrorWindow>({"ui.energystorage.energy_is_full"_text});
    }
    // One token for both callbacks: they capture this, and the answer may come after the item is
    // gone.
    const auto owner = GetLifetime().GetToken();
    _adSystem->ShowAdEnergyReward({{EAnalyticsItemType::EnergyRestore, _energyManager->EnergyPerGame()}})
        .Then([this](AdShowResult result) { OnAdShown(result); }, owner)
        .Catch([this](const Engine::Rejection&) { ShowAdErrorWindow(); }, owner);
}

void EnergyStoragePromoItem::OnAdShown(AdShowResult result) {
    // A failed show comes as a value and a broken request as a rejection; both end in the same
    // window and grant nothing.
    if (result == AdShowResult::Failed) return ShowAdErrorWindow();
    _energyManager->RestoreEnergy(_energyManager->EnergyPerGame());
    // Asked again, since the reward that was ready has just been used.
    Refresh();
}

void EnergyStoragePromoItem::ShowAdErrorWindow() {
    _windowManager->Show<GenericErrorWindow>({"ui.ad_error.text"_text});
}

}  // namespace Game::UI
