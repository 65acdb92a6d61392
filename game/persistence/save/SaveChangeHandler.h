/*
 * Connects the signal bus to the save manager: nothing is subscribed until `Initialize` runs. Both
 * are held by reference and must outlive this object.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"

namespace Game::Managers::SaveManager {

// Asks for a save whenever the player's wallet changes.
class SaveChangeHandler final : public Engine::IInitializable {
public:
    SaveChangeHandler(ISaveManager& saveManager, Engine::SignalBus& signalBus)
        : _saveManager(saveManager), _signalBus(signalBus) {}

    void Initialize() override;

private:
    // Takes no signal argument, so one method can serve every subscription.
    void SaveChange();

    ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
};

}  // namespace Game::Managers::SaveManager
