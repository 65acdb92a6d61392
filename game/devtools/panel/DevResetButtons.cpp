/*
 * Two developer buttons that change the player's save, write it out at once and then rest for a
 * second. One puts a new storage in the place of the active one and announces the change by
 * signal, the other empties the pack collection.
 */
#include "game/devtools/panel/DevResetButtons.h"

#include "engine/signals/SignalBus.h"
#include "game/persistence/packs/IPackCollector.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIResetProgress, UIDevButton);
BRENNVALE_COMPONENT(UIResetPacks, UIDevButton);

void UIResetProgress::OnButtonClick() {
    if (const auto old = _saveManager->GetActiveStorageReference())
        _saveManager->RemoveStorage(old->FileName);
    // The new storage has to be active before the level is set below, since that goes through
    // GetActiveStorage.
    _saveManager->SetActiveStorage(_saveManager->CreateStorage("player").FileName);
    _saveManager->GetActiveStorage()->SetCurrentLevel(0);
    GetSignalBus().Fire(Managers::SaveManager::ProfileReplacedSignal{});
    // Carries the same level 0 that was just stored, so listeners and save agree.
    GetSignalBus().Fire(Managers::LevelSettingsManager::LevelSettingsUpdatedSignal{0});
    _saveManager->Save(false);
    Rest(1);
}

void UIResetPacks::Construct(Managers::SaveManager::ISaveManager& saveManager,
                             Managers::PackManager::IPackCollector& packCollector) {
    _saveManager = &saveManager;
    _packCollector = &packCollector;
}

void UIResetPacks::OnButtonClick() {
    _packCollector->RemoveAllPack();
    _saveManager->Save(false);
    Rest(1);
}

}  // namespace Game::UI
