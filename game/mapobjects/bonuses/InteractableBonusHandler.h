#pragma once

#include "engine/container/Container.h"
#include "game/level/Forward.h"
#include "game/mapobjects/StateController.h"

namespace Game::Level {
class IFXHammerManager;
}

namespace Game::MapObjects {

class IInputHandler;

// Under its id: how much faster the object works with a bonus.
using BonusAcceleration = Engine::Named<float, "BonusAcceleration">;

// An object's part in the level's bonuses. While the hammer is armed and may hit the object, a hammer hovers
// over it and a tap swings it: when it lands, the present work is done. A recovery bonus makes it faster.
class InteractableBonusHandler final : public Engine::IInitializable, public Engine::IDisposable {
public:
    InteractableBonusHandler(Engine::SignalBus& signalBus, StateController& object,
                             IInputHandler& inputHandler, Engine::Lazy<IBonusManager> bonusManager,
                             IFXHammerManager* hammers, BonusAcceleration acceleration);

    void Initialize() override;
    void Dispose() override;

private:
    void OnStartBonus(const StartBonusSignal& signal);
    void OnStopBonus(const StopBonusSignal& signal) { StopBonus(signal.BonusType); }
    void OnCancelBonus(const CancelBonusSignal& signal) { StopBonus(signal.BonusType); }
    void OnUpdateBonus(const UpdateBonusSignal& signal);
    void OnInteractionFinished() { _isFinishedMeanwhile = true; }
    void Listen(bool flag);

    void ArmHammer();
    void DisarmHammer();
    void StopBonus(BonusType type);
    void Swing();
    void Land();
    void GiveBack();

    Engine::SignalBus& _signalBus;
    StateController& _object;
    IInputHandler& _inputHandler;
    Engine::Lazy<IBonusManager> _bonusManager;
    IFXHammerManager* _hammers;
    float _acceleration;
    // The hammer may hit the object, or the object is one that ignores it.
    bool _isActiveHammerBonus = false;
    bool _isApplyingHammerBonus = false;
    bool _isListen = false;
    // At what the hammer was swung. It may be done before the hammer lands.
    IState* _hammeredState = nullptr;
    bool _isFinishedMeanwhile = false;
    // Of a hammer in the air.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::MapObjects
