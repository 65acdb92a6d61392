/*
 * Picks a message for the running version and shows it in the menu if the player's level fits.
 * `Initialize` starts the routine only if there is a candidate; the routine waits for the menu,
 * picks again, and marks the message in the save. That mark makes `FindMessage` pass over it in
 * later runs.
 */
#include "game/windows/UpdateMessageManager.h"

#include "engine/fields/FieldVisitor.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameVersion.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::Managers::UpdateManager {

void VersionMessage::Fields(Engine::FieldVisitor& visit) {
    visit("Mask", Mask)("Message", Message)("MinLevel", MinLevel)("MaxLevel", MaxLevel);
}

void UpdateMessageSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Messages", Messages);
}

UpdateMessageManager::UpdateMessageManager(const UpdateMessageSettings& settings,
                                           const VersionManager::GameVersion& version,
                                           SaveManager::ISaveManager& saveManager,
                                           GameManager::GameManager& gameManager,
                                           SceneManager::SceneManager& sceneManager,
                                           UI::WindowManager& windowManager, Engine::RoutineRunner& routines)
    : _settings(settings),
      _version(version.Version),
      _saveManager(saveManager),
      _gameManager(gameManager),
      _sceneManager(sceneManager),
      _windowManager(windowManager),
      _routines(routines) {}

void UpdateMessageManager::Initialize() {
    if (FindMessage()) _routines.Start(ShowMessage(), _lifetime.GetToken());
}

// The first match in the order of the settings wins. The mask is a plain prefix: "1.2" fits
// "1.2.7" but also "1.20", and an empty one fits every version. The result points into
// `_settings`, so it stays valid while the manager lives.
const VersionMessage* UpdateMessageManager::FindMessage() const {
    const auto* storage = _saveManager.GetActiveStorage();
    for (auto& message : _settings.Messages) {
        if (_version.starts_with(message.Mask) && !storage->GetIsUpdateMessageShowing(message.Message)) {
            return &message;
        }
    }
    return nullptr;
}

Engine::Routine UpdateMessageManager::ShowMessage() {
    // Each change of scenes closes the windows that are open.
    co_await Engine::Until([&] {
        return _gameManager.GetCurrentState() == GameManager::GameState::Menu && _sceneManager.IsReady();
    });
    // Asked again after the wait, so that the answer rests on the storage that is active now.
    const auto* message = FindMessage();
    if (!message) co_return;
    auto& storage = *_saveManager.GetActiveStorage();
    const int level = storage.GetCurrentLevel();
    // Both ends count: with 5 and 10, levels 5 and 10 see the message and 11 does not.
    if (message->MinLevel <= level && level <= message->MaxLevel) {
        _windowManager.Show<UI::GenericErrorWindow>({Engine::TextKey(message->Message)});
    }
    // Marked even if the level did not fit; otherwise this message would be found first on each
    // run and hold back those behind it.
    storage.SetIsUpdateMessageShowing(message->Message);
    _saveManager.Save(false);
}

}  // namespace Game::Managers::UpdateManager
