/*
 * Two widgets that show the state of energy. EnergyComponent listens to both the access type and
 * the energy count and lets either signal lead to the same Refresh. UIEnergyCost listens to
 * nothing and writes its label once, when it is constructed.
 */
#include "game/economy/energy/EnergyWidgets.h"

#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "game/core/GameAccessManager.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::EnergyManager {

using GameAccessManager::EGameAccessType;
using GameAccessManager::GameAccessTypeChangedSignal;

BRENNVALE_COMPONENT(EnergyComponent, Engine::Component);

void EnergyComponent::Construct(Engine::SignalBus& signalBus,
                                GameAccessManager::GameAccessManager& gameAccessManager,
                                EnergyManager& energyManager) {
    _energyManager = &energyManager;
    // The signal tells only of later changes, so the present access type is fetched here, before
    // the first Refresh needs it.
    _current = gameAccessManager.GetCurrentGameAccess();
    signalBus.Subscribe<GameAccessTypeChangedSignal>(this, &EnergyComponent::OnAccessChanged);
    signalBus.Subscribe<EnergyCountChangedSignal>(this, &EnergyComponent::Refresh);
    Refresh();
}

void EnergyComponent::OnAccessChanged(const GameAccessTypeChangedSignal& signal) {
    _current = signal.NewType;
    Refresh();
}

void EnergyComponent::Refresh() {
    // Decided anew from both conditions each time, because either signal may have changed the
    // answer.
    GetObject().SetActive(_current == EGameAccessType::Energy && !_energyManager->IsInfinity());
}

}  // namespace Game::Managers::EnergyManager

namespace Game::UI {

BRENNVALE_COMPONENT(UIEnergyCost, Engine::Component);

void UIEnergyCost::Construct(const Managers::EnergyManager::EnergyManager& energyManager) {
    GetObject().Find<Engine::Label>()->SetText(std::to_string(energyManager.EnergyPerGame()));
}

}  // namespace Game::UI
