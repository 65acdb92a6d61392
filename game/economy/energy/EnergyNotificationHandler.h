/*
 * Sits between the energy and the notifications: from Initialize on it hears of energy changes and
 * answers each with a signal. It holds only references, so the manager, the bus and the texts have
 * to outlive it.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"

namespace Game::Managers::EnergyManager {

// Tells a player who has left with little energy when it is full again.
class EnergyNotificationHandler final : public Engine::IInitializable {
public:
    // Scheduling and cancelling share this id, so one can undo the other.
    static constexpr auto NotificationId = "energy";

    EnergyNotificationHandler(const EnergyManager& energyManager, Engine::SignalBus& signalBus,
                              const Systems::LocalizationSystem& localizationSystem)
        : _energyManager(energyManager), _signalBus(signalBus), _localizationSystem(localizationSystem) {}
    void Initialize() override;

private:
    void Refresh();

    const EnergyManager& _energyManager;
    Engine::SignalBus& _signalBus;
    const Systems::LocalizationSystem& _localizationSystem;
};

}  // namespace Game::Managers::EnergyManager
