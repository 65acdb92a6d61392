/*
 * Keeps the access type from the active save storage in a member, and turns it over, with a
 * signal, when the tests have changed it or a caller asks.
 */
#include "game/core/GameAccessManager.h"

#include "game/persistence/abtests/ABTestManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"

namespace Game::Managers::GameAccessManager {

// Needs an active storage at construction, since it reads from it right away.
GameAccessManager::GameAccessManager(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus)
    : _saveManager(saveManager),
      _signalBus(signalBus),
      _currentGameAccessType(saveManager.GetActiveStorage()->GetCurrentGameAccess()) {}

void GameAccessManager::Initialize() {
    _signalBus.Subscribe<ABTestManager::ABTestSettingsChangedSignal>(this,
                                                                     &GameAccessManager::OnTestsChanged);
}

void GameAccessManager::OnTestsChanged() {
    // A change of tests that leaves the stored type alone does nothing. If the member says Lifes
    // and the storage Energy, the turn makes both Energy.
    if (_saveManager.GetActiveStorage()->GetCurrentGameAccess() != _currentGameAccessType) ChangeGameAccess();
}

void GameAccessManager::ChangeGameAccess() {
    _currentGameAccessType =
        _currentGameAccessType == EGameAccessType::Lifes ? EGameAccessType::Energy : EGameAccessType::Lifes;
    _saveManager.GetActiveStorage()->SetCurrentGameAccess(_currentGameAccessType);
    // Fired last, so that listeners find the new type both here and in the storage.
    _signalBus.Fire(GameAccessTypeChangedSignal{_currentGameAccessType});
}

}  // namespace Game::Managers::GameAccessManager
