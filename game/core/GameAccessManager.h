#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/records/EGameAccessType.h"

namespace Game::Managers::GameAccessManager {

struct GameAccessTypeChangedSignal {
    EGameAccessType NewType = EGameAccessType::Lifes;
};

// Knows what starting a level costs, and tells when that changes with the tests that the player is in.
class GameAccessManager final : public Engine::IInitializable {
public:
    GameAccessManager(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus);

    void Initialize() override;

    EGameAccessType GetCurrentGameAccess() const { return _currentGameAccessType; }
    // From lives to energy or back.
    void ChangeGameAccess();

private:
    void OnTestsChanged();

    SaveManager::ISaveManager& _saveManager;
    Engine::SignalBus& _signalBus;
    EGameAccessType _currentGameAccessType;
};

}  // namespace Game::Managers::GameAccessManager
