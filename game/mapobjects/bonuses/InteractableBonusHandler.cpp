/*
 * Connects one object to the level's hammer and recovery bonuses. A hammer goes from armed through
 * `Swing` to `Land`, where it either does the object's work or returns its charge;
 * `_isActiveHammerBonus` and `_isApplyingHammerBonus` hold that progress. `UpdateBonusSignal` is
 * heard only between the start and the stop of the hammer bonus, and arms or disarms as the object
 * becomes available or not. Recovery just changes the object's speed multiplier and its light.
 */
#include "game/mapobjects/bonuses/InteractableBonusHandler.h"

#include "game/level/Effects.h"
#include "game/level/IBonus.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/input/ITapHandler.h"
#include "game/mapobjects/input/InputHandler.h"
#include "game/records/BonusBalanceSettings.h"
#include "game/shared/CountChangedSignals.h"

namespace Game::MapObjects {

InteractableBonusHandler::InteractableBonusHandler(Engine::SignalBus& signalBus, StateController& object,
                                                   IInputHandler& inputHandler,
                                                   Engine::Lazy<IBonusManager> bonusManager,
                                                   IFXHammerManager* hammers, BonusAcceleration acceleration)
    : _signalBus(signalBus),
      _object(object),
      _inputHandler(inputHandler),
      _bonusManager(bonusManager),
      _hammers(hammers),
      _acceleration(acceleration) {}

void InteractableBonusHandler::Initialize() {
    _signalBus.Subscribe<StartBonusSignal>(this, &InteractableBonusHandler::OnStartBonus);
    _signalBus.Subscribe<CancelBonusSignal>(this, &InteractableBonusHandler::OnCancelBonus);
    _signalBus.Subscribe<StopBonusSignal>(this, &InteractableBonusHandler::OnStopBonus);
    _signalBus.Subscribe<InteractionFinishedSignal>(this, &InteractableBonusHandler::OnInteractionFinished);
}

void InteractableBonusHandler::Dispose() {
    // Ended first, so that a landing reported later finds its token dead. As that hammer will
    // never land, its charge is returned here.
    _lifetime.End();
    if (_isApplyingHammerBonus) GiveBack();
    if (_hammers) _hammers->Hide(_object);
}

void InteractableBonusHandler::Listen(bool flag) {
    // Does nothing if the flag is already set that way, so a second start can't subscribe twice.
    if (std::exchange(_isListen, flag) == flag) return;
    if (flag) {
        _signalBus.Subscribe<UpdateBonusSignal>(this, &InteractableBonusHandler::OnUpdateBonus);
    } else {
        _signalBus.TryUnsubscribe<UpdateBonusSignal>(this, &InteractableBonusHandler::OnUpdateBonus);
    }
}

// ---- Bonuses begin and end

void InteractableBonusHandler::OnStartBonus(const StartBonusSignal& signal) {
    if (signal.BonusType == BonusType::MultifunctionalHammer) {
        Listen(true);
        ArmHammer();
    } else if (signal.BonusType == BonusType::QuickResourceRecovery) {
        if (_object.TrySetSpeedMultiplier(_acceleration)) _object.StartLightRestorable();
    }
}

void InteractableBonusHandler::StopBonus(BonusType type) {
    if (type == BonusType::MultifunctionalHammer) {
        // A hammer in the air is left alone: `Swing` itself fires the stop signal that leads here,
        // and `Land` disarms once the hammer is down.
        if (_isActiveHammerBonus && !_isApplyingHammerBonus) DisarmHammer();
        Listen(false);
    } else if (type == BonusType::QuickResourceRecovery) {
        if (_object.TrySetSpeedMultiplier(1)) _object.StopLightRestorable();
    }
}

void InteractableBonusHandler::OnUpdateBonus(const UpdateBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer) return;
    if (!_isActiveHammerBonus) {
        ArmHammer();
    } else if (!_isApplyingHammerBonus && !_object.IsAvailableBonus()) {
        DisarmHammer();
    }
}

// ---- The hammer

void InteractableBonusHandler::ArmHammer() {
    if (_isApplyingHammerBonus) return;
    auto* chooser = dynamic_cast<IIgnoreBonusProvider*>(&_object);
    // An object that ignores the hammer is marked active but gets no tap handler, hovering hammer
    // or light, so a tap can't swing at it.
    if (chooser && chooser->IsIgnoreHammerBonus()) {
        _isActiveHammerBonus = true;
        return;
    }
    if (!_object.IsAvailableBonus()) return;
    _isActiveHammerBonus = true;
    _inputHandler.StartBonus([this] { Swing(); });
    if (_hammers) _hammers->Show(_object);
    _object.StartLighting();
}

void InteractableBonusHandler::DisarmHammer() {
    _isActiveHammerBonus = false;
    _isApplyingHammerBonus = false;
    if (_hammers) _hammers->Hide(_object);
    _inputHandler.StopBonus();
    _object.StopLighting();
}

void InteractableBonusHandler::Swing() {
    if (_isApplyingHammerBonus) return;
    _object.StopLighting();
    // Has to be set before the stop signal below, or `StopBonus` would disarm the hammer in the
    // middle of its swing.
    _isApplyingHammerBonus = true;
    _isFinishedMeanwhile = false;
    _hammeredState = _object.GetCurrentState();
    _object.SetApplyingBonus(true);
    if (_hammers) {
        // The callback may come after `Dispose`, so it asks the token before it touches `this`.
        _hammers->Apply(_object, [this, life = _lifetime.GetToken()] {
            if (life.IsAlive()) Land();
        });
    }
    // The charge is spent, and everybody else puts the hammer away.
    _signalBus.Fire(StopBonusSignal{BonusType::MultifunctionalHammer});
    // With no effects to wait for, the hammer lands at once, but still after the stop signal.
    if (!_hammers) Land();
}

void InteractableBonusHandler::Land() {
    _object.SetApplyingBonus(false);
    DisarmHammer();
    const bool isGone = _object.GetObject().IsDestroying();
    // The blow counts only for the work it was aimed at. Comparing states alone would miss work
    // that was finished while the object stayed in the same state, hence the flag as well.
    if (isGone || _isFinishedMeanwhile || _object.GetCurrentState() != _hammeredState) {
        GiveBack();
    } else {
        // Fired before the work is done, so that listeners such as `TraderHammerHandler` still
        // read the balance of what was hit.
        _signalBus.TryFire(HammerBonusApplied{_object});
        _object.ApplyHammerBonus(
            _bonusManager->GetBonus(BonusType::MultifunctionalHammer).BalanceSettings().Multiplier);
        _signalBus.TryFire(PostHammerBonusApplied{_object});
    }
    // Sent whether the charge was used or returned; handlers that still listen then arm or disarm
    // anew.
    _signalBus.Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

void InteractableBonusHandler::GiveBack() {
    // The bonus manager may not be found, and then nothing is returned or announced.
    auto* bonuses = _bonusManager.Find();
    if (!bonuses) return;
    ++bonuses->GetBonus(BonusType::MultifunctionalHammer).Settings().CountBonus;
    _signalBus.TryFire(Managers::BonusManager::BonusCountChangedSignal{});
}

}  // namespace Game::MapObjects
