/*
 * Drives the button of one bonus from the data of that bonus. FindState derives a state from the
 * saved level, the stock, the running time and the availability check, and ShowState stores it and
 * switches icons, lock, buy mark and count to match. SetBonus needs Construct to have run, since
 * it uses the icon locator and the signal bus, and it wires up the click and the signals that redo
 * the state. Clicks act on the stored state and answer with signals.
 */
#include "game/hud/bonuses/UIBonusDisplaySlot.h"

#include "engine/fields/FieldVisitor.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Effects.h"
#include "game/level/IAIFacade.h"
#include "game/level/IBonus.h"
#include "game/level/IPathGraph.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/BonusBalanceSettings.h"
#include "game/rules/bonuses/BonusAviabilityHandler.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using namespace Managers::BonusManager;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(UIBonusDisplaySlot, Engine::Component);

void UIBonusDisplaySlot::Construct(Engine::SignalBus& signalBus,
                                   const Managers::SaveManager::ISaveManager& saveManager,
                                   const Managers::GameManager::GameManager& gameManager,
                                   IUIIconLocator& iconLocator, const BonusAviabilityHandler& aviability,
                                   Level::IFXBonusSlotManager* effects) {
    _signalBus = &signalBus;
    _saveManager = &saveManager;
    _gameManager = &gameManager;
    _iconLocator = &iconLocator;
    _aviability = &aviability;
    _effects = effects;
}

void UIBonusDisplaySlot::Fields(Engine::FieldVisitor& visit) {
    visit("RaycastTarget", _button)("IconOn", _iconOn)("IconOff", _iconOff)("IconActive", _iconActive)(
        "Lock", _lock)("BuyContent", _buy)("CountContent", _countContent)("Count", _count);
}

void UIBonusDisplaySlot::SetBonus(IBonus& bonus) {
    _bonus = &bonus;
    auto life = GetLifetime().GetToken();
    _button->AddListener(life, [this] { OnSelectClick(); });
    // The inner lambda refers to the image itself, not to the parameter of into, so it stays valid
    // after into returns and can take an icon that arrives later.
    auto into = [](Engine::UiImage& image) {
        return [&image](auto sprite) { image.SetSprite(std::move(sprite)); };
    };
    _iconLocator->GetBonusIconAsync(bonus, "On", life, into(*_iconOn));
    _iconLocator->GetBonusIconAsync(bonus, "Off", life, into(*_iconOff));
    _iconLocator->GetBonusIconAsync(bonus, "Active", life, into(*_iconActive));

    using Self = UIBonusDisplaySlot;
    // The handler takes no signal, so a change to another bonus makes this slot look up its state
    // as well; nothing is filtered by type.
    _signalBus->Subscribe<CancelBonusSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<StopBonusSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<UpdateBonusSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<BonusCountChangedSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<Level::ResourceChangedSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<Level::PathChangedSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<Managers::GameManager::GameStateChangedSignal>(this, &Self::UpdateState);
    _signalBus->Subscribe<UIBonusDisplaySlotUpdateSignal>(this, &Self::UpdateState);
    UpdateState();
}

BonusType UIBonusDisplaySlot::GetBonusType() const {
    return _bonus->Settings().Type;
}

UIBonusDisplaySlot::EState UIBonusDisplaySlot::FindState() const {
    // The first match wins. With UnlockLevel 5, level 4 gives Lock whatever the stock is; at level
    // 5 the test 5 < 5 fails and the stock decides next: 0 gives Buy, 2 goes on to the running
    // time.
    if (_saveManager->GetActiveStorage()->GetCurrentLevel() < _bonus->BalanceSettings().UnlockLevel)
        return EState::Lock;
    if (_bonus->Settings().CountBonus < 1) return EState::Buy;
    if (_bonus->GetLastTime() > 0) return EState::Applying;
    return _aviability->IsAviabilityBonus(GetBonusType()) ? EState::None : EState::Unaviability;
}

void UIBonusDisplaySlot::ShowState(EState state) {
    _state = state;
    const bool isApplying = state == EState::Applying;
    // Orders can be taken back as often as the player likes.
    const bool isCounted = GetBonusType() != BonusType::CancelTask;
    // Exactly one of the three icons is active: On for None, Active for Applying, Off for Lock,
    // Buy and Unaviability.
    _iconOn->GetObject().SetActive(state == EState::None);
    _iconActive->GetObject().SetActive(isApplying);
    _iconOff->GetObject().SetActive(state != EState::None && !isApplying);
    _lock->SetActive(state == EState::Lock);
    _buy->SetActive(state == EState::Buy);
    _countContent->SetActive(isCounted && state != EState::Lock && state != EState::Buy);
    _count->SetText(std::to_string(_bonus->Settings().CountBonus));
    // The effects are optional, and CancelTask gets none. Hide is called in each state but
    // Applying, so also for a slot whose effect was not shown before.
    if (!isCounted || !_effects) return;
    isApplying ? _effects->Show(GetObject()) : _effects->Hide(GetObject());
}

void UIBonusDisplaySlot::OnSelectClick() {
    auto gameState = _gameManager->GetCurrentState();
    // Once the level has ended a click has no result, not even a sound.
    if (gameState == GameState::GameOver || gameState == GameState::Victory) return;
    // Whoever is dragged is let go.
    _signalBus->Fire(Level::WorkerDropedSignal{});
    // The state last shown decides, not a fresh FindState, so a click does what the visible icon
    // promises.
    switch (_state) {
        case EState::None:
            // At once; the signal may bring it back already.
            ShowState(EState::Applying);
            _signalBus->Fire(StartBonusSignal{GetBonusType()});
            _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::BonusClick});
            break;
        case EState::Applying:
            // The state is not set here: this slot subscribes to CancelBonusSignal itself and
            // derives it again from the bonus.
            _signalBus->Fire(CancelBonusSignal{GetBonusType()});
            _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel});
            break;
        case EState::Unaviability:
            _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::BonusCancel});
            break;
        case EState::Buy:
            _signalBus->Fire(BuyBonusRequestSignal{GetBonusType()});
            _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick});
            // Reads the stock again: if the request has already raised it from 0 to 1 the slot
            // leaves Buy, otherwise Buy is shown once more.
            UpdateState();
            break;
        case EState::Lock:
            break;
    }
}

}  // namespace Game::UI
