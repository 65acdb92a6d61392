/*
 * Keeps one flag for the hammer and one for the undo, and refreshes them on signals that may
 * change the answer. IsAviabilityBonus only reads the flags, so both are false until a first
 * check. The hammer depends on the interactable targets, the undo on ICancelAviability. Checking
 * the hammer can also fire signals.
 */
#include "game/rules/bonuses/BonusAviabilityHandler.h"

#include <algorithm>

#include "game/level/IInteractableTarget.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/TaskSignals.h"
#include "game/shared/CountChangedSignals.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::BonusManager {

using GameManager::GameState;

void BonusAviabilityHandler::Initialize() {
    // Adds one subscription to CheckAll for each listed type. Types cannot be deduced from an
    // empty call, hence the explicit operator() below.
    auto checkAllOn = [this]<class... Signals>() {
        (_signalBus.Subscribe<Signals>(this, &BonusAviabilityHandler::CheckAll), ...);
    };
    checkAllOn.operator()<Level::WorkerBusySignal, Level::WorkerFreeSignal, Level::TaskCreatedSignal,
                          Level::TaskRemovedSignal, Level::ResourceChangedSignal, Level::PathChangedSignal,
                          BonusCountChangedSignal>();
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this,
                                                              &BonusAviabilityHandler::OnGameStateChanged);
    _signalBus.Subscribe<UpdateBonusSignal>(_lifetime,
                                            [this](const auto& signal) { Check(signal.BonusType); });
    _signalBus.Subscribe<StopBonusSignal>(_lifetime, [this](const auto& signal) { Check(signal.BonusType); });
}

void BonusAviabilityHandler::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    // Leaving BoosterApplying counts whatever state comes next.
    if (signal.NewGameState == GameState::Gameplay || signal.OldGameState == GameState::BoosterApplying)
        CheckAll();
}

bool BonusAviabilityHandler::IsAviabilityBonus(BonusType type) const {
    if (type == BonusType::MultifunctionalHammer) return _isHammerAviable;
    return type == BonusType::CancelTask && _isCancelAviable;
}

void BonusAviabilityHandler::CheckAll() {
    Check(BonusType::MultifunctionalHammer);
    Check(BonusType::CancelTask);
}

void BonusAviabilityHandler::Check(BonusType type) {
    if (type == BonusType::MultifunctionalHammer) CheckHammer();
    if (type == BonusType::CancelTask) _isCancelAviable = _cancelAviability.IsAviability();
}

void BonusAviabilityHandler::CheckHammer() {
    const auto targets = _interactableManager.GetInteractableTargets();
    const bool isAviable = std::ranges::any_of(targets, [](auto* target) {
        // The cast gives null for a target that does not provide hammer bonuses, and such a target
        // is passed over.
        auto* provider = dynamic_cast<Level::IHammerBonusProvider*>(target);
        return provider && provider->IsAvailableBonus();
    });
    // Stores the new value before firing, so a listener that asks at once gets it. Going from true
    // to false fires both signals; staying false fires only the cancel, which an unarmed hammer
    // ignores.
    const bool hasChanged = std::exchange(_isHammerAviable, isAviable) != isAviable;
    if (!isAviable) _signalBus.Fire(CancelBonusSignal{BonusType::MultifunctionalHammer});
    if (hasChanged) _signalBus.Fire(UIBonusDisplaySlotUpdateSignal{});
}

}  // namespace Game::Managers::BonusManager
