#pragma once

#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/records/EGameAccessType.h"

namespace Game::Managers::EnergyManager {

// Its object is only there while levels cost energy.
class EnergyComponent final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus, GameAccessManager::GameAccessManager& gameAccessManager,
                   EnergyManager& energyManager);

private:
    void Refresh();
    void OnAccessChanged(const GameAccessManager::GameAccessTypeChangedSignal& signal);

    EnergyManager* _energyManager = nullptr;
    GameAccessManager::EGameAccessType _current{};
};

}  // namespace Game::Managers::EnergyManager

namespace Game::UI {

// Writes into its label how much energy a level costs.
class UIEnergyCost final : public Engine::Component {
public:
    void Construct(const Managers::EnergyManager::EnergyManager& energyManager);
};

}  // namespace Game::UI
