/*
 * Drives one booster's button before a level. SetBooster fixes the type, hooks up the click and
 * the signals, asks for the icons and draws the slot for the first time. From then on each signal
 * and each click ends in UpdateState, which lets FindState work out the state afresh and switches
 * the parts to match. Clicks act on the state last stored, so what the player sees and what a
 * click does come from the same answer. Construct has to come before SetBooster, which already
 * uses the signal bus and the managers.
 */
#include "game/levelwindows/briefing/UIBoosterSlot.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/rules/boosters/BoosterPromoHandler.h"
#include "game/rules/boosters/BoosterSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shop/BuyBoosterWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using namespace Managers::BoosterManager;

BRENNVALE_COMPONENT(UIBoosterSlot, Engine::Component);

void UIBoosterSlot::Construct(Managers::BoosterManager::BoosterManager& boosterManager,
                              const BoosterPromoHandler& promoHandler,
                              Managers::SaveManager::ISaveManager& saveManager, IUIIconLocator& iconLocator,
                              WindowManager& windowManager, Engine::SignalBus& signalBus) {
    _boosterManager = &boosterManager;
    _promoHandler = &promoHandler;
    _saveManager = &saveManager;
    _iconLocator = &iconLocator;
    _windowManager = &windowManager;
    _signalBus = &signalBus;
}

void UIBoosterSlot::Fields(Engine::FieldVisitor& visit) {
    visit("IconOn", _iconOn)("IconOff", _iconOff)("Promo", _promo)("Lock", _lock)("Buy", _buy)(
        "Arrow", _arrow)("CountBack", _countBack)("Count", _count);
}

// The type is stored first because the icons and the state are both looked up by it. A second call
// would add the click handler and the subscriptions again.
void UIBoosterSlot::SetBooster(BoosterType type) {
    _type = type;
    OnClickWithSound(*GetObject().Find<Engine::Button>(), GetLifetime().GetToken(), *_signalBus,
                     [this] { OnSelectClick(); });
    _signalBus->Subscribe<Managers::GameManager::GameStateChangedSignal>(this, &UIBoosterSlot::UpdateState);
    _signalBus->Subscribe<Managers::LevelSettingsManager::LevelSettingsInitializedSignal>(
        this, &UIBoosterSlot::UpdateState);
    _signalBus->Subscribe<BoosterCountChangedSignal>(this, &UIBoosterSlot::UpdateState);
    _signalBus->Subscribe<Managers::PackManager::Signals::LevelGroupChangedSignal>(
        this, &UIBoosterSlot::UpdateState);
    _signalBus->Subscribe<PromoBoosterUpdatedSignal>(this, &UIBoosterSlot::UpdateState);
    ShowIcons();
    UpdateState();
}

// The sprites arrive through callbacks that hold their image by reference, so the owner token goes
// along to tie each request to this slot's lifetime.
void UIBoosterSlot::ShowIcons() {
    auto owner = GetLifetime().GetToken();
    auto into = [](Engine::UiImage& image) {
        return [&image](auto sprite) { image.SetSprite(std::move(sprite)); };
    };
    _iconLocator->GetBoosterIconAsync(GetBooster(), "", owner, into(*_iconOn));
    _iconLocator->GetBoosterIconAsync(GetBooster(), "Off", owner, into(*_iconOff));
    _iconLocator->GetIconToStringAsync("PromoBooster", owner, into(*_promo));
}

// The manager makes its boosters anew when the player's group changes.
IBooster& UIBoosterSlot::GetBooster() const {
    return _boosterManager->GetBooster(_type);
}

// The order of the checks decides: a lock beats a promo, a promo beats a selection, and the count
// matters last. A selected booster with a count of 0 is therefore Select and not Buy, and a click
// can still unselect it.
UIBoosterSlot::EState UIBoosterSlot::FindState() const {
    const int level =
        Managers::LevelSettingsManager::PlayedLevel::Choose(*_saveManager->GetActiveStorage()).Index;
    auto& booster = GetBooster();
    // Earlier levels may be played again with what is open by now.
    if (_saveManager->GetActiveStorage()->GetCurrentLevel() < booster.BalanceSettings().UnlockLevel)
        return EState::Lock;
    // The handler is asked with the index plus one: for index 4 it gets 5.
    if (_promoHandler->CheckPromoBooster(_type, level + 1)) return EState::Promo;
    if (booster.IsSelected()) return EState::Select;
    return booster.Settings().CountBooster < 1 ? EState::Buy : EState::None;
}

void UIBoosterSlot::UpdateState() {
    _state = FindState();
    const bool isLocked = _state == EState::Lock;
    const bool isOwned = _state == EState::None || _state == EState::Select;
    _iconOn->GetObject().SetActive(!isLocked);
    _iconOff->GetObject().SetActive(isLocked);
    _lock->SetActive(isLocked);
    _buy->SetActive(_state == EState::Buy);
    _promo->GetObject().SetActive(_state == EState::Promo);
    _arrow->SetActive(_state == EState::Select || _state == EState::Promo);
    // The number belongs only to None and Select. With a count of 3 the label reads 3, and in the
    // other states it is emptied and its back hidden.
    _countBack->SetActive(isOwned);
    _count->SetText(isOwned ? std::to_string(GetBooster().Settings().CountBooster) : "");
}

void UIBoosterSlot::OnSelectClick() {
    switch (_state) {
        case EState::Buy:
            _windowManager->Show<BuyBoosterWindow>(_type);
            break;
        case EState::Select:
            GetBooster().Unselect();
            break;
        case EState::None:
            GetBooster().Select();
            // The callback is copied before the call, so that it may replace or clear _callback
            // through SetCallback without destroying the function that is running.
            if (auto callback = _callback) callback();
            break;
        case EState::Lock:
        case EState::Promo:
            break;
    }
    // Select and Unselect change what FindState reads, so the slot is drawn again at once.
    UpdateState();
}

}  // namespace Game::UI
