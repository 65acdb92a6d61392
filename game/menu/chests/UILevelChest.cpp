/*
 * Shows the chest that opens at certain levels, either as ready or with the level that is needed
 * next. Nothing is kept here: UpdateState reads the target, the settings and the count of
 * completed levels afresh whenever the settings or the language change or a window closes.
 */
#include "game/menu/chests/UILevelChest.h"

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/records/EScreenType.h"
#include "game/rewards/chests/LevelChestTarget.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UILevelChest, UIChest);

void UILevelChest::Construct(
    const Managers::ChestManager::LevelChestTarget& target,
    const Managers::GameManager::GameManager& gameManager,
    const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager) {
    _target = &target;
    _gameManager = &gameManager;
    _levelCompletedManager = &levelCompletedManager;
    // The bus comes from UIChest, so the Construct of the base has to have run before this one.
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        this, &UILevelChest::UpdateState);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UILevelChest::UpdateState);
    // The reward was taken.
    signalBus.Subscribe<CloseWindowSignal>(this, &UILevelChest::UpdateState);
}

void UILevelChest::UpdateState() {
    const int completed = _levelCompletedManager->GetLevelCompletedCount();
    const int last = _gameManager->GetGameSettings().MaxLevel;
    // Hidden until a first level is completed, and again when the next chest lies beyond the last
    // level: with a MaxLevel of 100 and a next chest at 105 it could not be reached.
    const bool isThere = completed > 0 && _target->GetNextAviableLevel() <= last;
    GetObject().SetActive(isThere);
    if (!isThere) return;
    const bool isReady = _target->IsNeedToBeOpened();
    ShowReady(isReady);
    // Leaves here, as the level text below would otherwise replace the announcement.
    if (isReady) return Announce("ui.window.chest.get"_text);
    SetCount(GetLocalization()._("ui.window.chest.needlevel"_text,
                                 {std::to_string(_target->GetNextAviableLevel())}));
}

void UILevelChest::OnOpenClick() {
    GetMenuWindows().Show<ChestLevelWindow>();
}

UIChest::Explanation UILevelChest::Explain() const {
    // The goal is the same level that the label of the closed chest names.
    return {"PopupLevelChest", "ui.popup.level_chest.header"_text, "ui.popup.level_chest.text"_text,
            _target->GetNextAviableLevel(), Systems::AnalyticsSystem::EScreenType::ChestLevelPopup};
}

}  // namespace Game::UI
