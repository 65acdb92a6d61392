/*
 * Declares a handler whose answers lie ready in two flags, so asking it runs no search of the
 * targets.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "game/level/Bonuses.h"
#include "game/level/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Level {
class ICancelAviability;
}

namespace Game::Managers::BonusManager {

// Knows whether a bonus can be used right now. An armed hammer that nothing can take any more is put back.
class BonusAviabilityHandler final : public Engine::IInitializable {
public:
    BonusAviabilityHandler(Engine::SignalBus& signalBus,
                           const Level::IInteractableManager& interactableManager,
                           const Level::ICancelAviability& cancelAviability)
        : _signalBus(signalBus),
          _interactableManager(interactableManager),
          _cancelAviability(cancelAviability) {}
    void Initialize() override;

    // False for types other than the hammer and the undo.
    bool IsAviabilityBonus(BonusType type) const;

private:
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void CheckAll();
    void Check(BonusType type);
    // Besides setting its flag, it fires a cancel whenever no target takes the hammer, and a slot
    // update when the flag flips.
    void CheckHammer();

    Engine::SignalBus& _signalBus;
    const Level::IInteractableManager& _interactableManager;
    const Level::ICancelAviability& _cancelAviability;
    bool _isHammerAviable = false;
    bool _isCancelAviable = false;
    // Passed with the subscriptions made from lambdas; those made from methods pass this object
    // instead.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::BonusManager
