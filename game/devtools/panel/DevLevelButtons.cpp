/*
 * Two panel buttons that bear on the choice of levels. One moves the player to another level group
 * and shows the current group in its caption; the other enters a random level once the player's
 * level has reached MaxLevel. Both read the active save storage and refresh on a signal, so that
 * they follow changes made elsewhere.
 */
#include "game/devtools/panel/DevLevelButtons.h"

#include "engine/base/Random.h"
#include "engine/fields/EnumNames.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/persistence/packs/LevelGroupHandler.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIChangeLevelType, UIDevButton);
BRENNVALE_COMPONENT(UIRandomLevelButton, UIDevButton);

void UIChangeLevelType::Construct(Managers::PackManager::LevelGroupHandler& groupHandler,
                                  Managers::SaveManager::ISaveManager& saveManager) {
    _groupHandler = &groupHandler;
    _saveManager = &saveManager;
    // The caption is built from the saved group, so it has to be refreshed when the group changes,
    // whoever changed it.
    GetSignalBus().Subscribe<Managers::PackManager::Signals::LevelGroupChangedSignal>(
        this, &UIChangeLevelType::Refresh);
}

std::string UIChangeLevelType::GetText() const {
    // Read from the storage at each call, not kept, so the text cannot lag behind the save. The
    // group's name fills the place in the localized text. An active storage is required.
    const auto group = _saveManager->GetActiveStorage()->GetLevelGroup();
    return GetLocalization()._(GetKey(), {std::string(Engine::EnumToText(group))});
}

// The packs of the other group have to be found first.
void UIChangeLevelType::OnButtonClick() {
    _groupHandler->LevelGroupChange();
    Rest(2);
}

void UIRandomLevelButton::Construct(Managers::SaveManager::ISaveManager& saveManager,
                                    const Managers::GameManager::GameManager& gameManager,
                                    LevelEntrance& levelEntrance, Engine::Random& random) {
    _saveManager = &saveManager;
    _gameManager = &gameManager;
    _levelEntrance = &levelEntrance;
    _random = &random;
    GetSignalBus().Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        this, &UIRandomLevelButton::Refresh);
}

// With a MaxLevel of 200, level 199 gives false and level 200 gives true. Without an active
// storage the answer is false.
bool UIRandomLevelButton::IsUseful() const {
    auto* save = _saveManager->GetActiveStorage();
    return save && save->GetCurrentLevel() >= _gameManager->GetGameSettings().MaxLevel;
}

void UIRandomLevelButton::OnButtonClick() {
    // Draws with the same MaxLevel that IsUseful compares with. The type Random goes along to tell
    // the entrance that this is not the player's next level in turn.
    _levelEntrance->Enter(_random->Below(_gameManager->GetGameSettings().MaxLevel),
                          Managers::LevelSettingsManager::ELevelType::Random);
}

}  // namespace Game::UI
