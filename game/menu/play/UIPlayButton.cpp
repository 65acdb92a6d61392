/*
 * Runs the menu's play button: it shows which level comes next and leads into it. The texts, the
 * number and the star are all rebuilt by OnLocalize, at Awake and after a change of language or
 * level settings. A click asks LevelEntrance whether the level is closed, notes the player's first
 * interaction and then enters the level.
 */
#include "game/menu/play/UIPlayButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIPlayButton, UIButton);

void UIPlayButton::Construct(
    const Managers::GameManager::GameManager& gameManager, Managers::SaveManager::ISaveManager& saveManager,
    const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
    Systems::LocalizationSystem& localizationSystem, LevelEntrance& levelEntrance) {
    _gameManager = &gameManager;
    _saveManager = &saveManager;
    _levelCompletedManager = &levelCompletedManager;
    _localizationSystem = &localizationSystem;
    _levelEntrance = &levelEntrance;
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIPlayButton::OnLocalize);
    // New settings can move the end of the game, and with it the choice of text, so they take the
    // same path as a new language.
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        this, &UIPlayButton::OnLocalize);
    signalBus.Subscribe<EnablePlayButtonSignal>(this, &UIPlayButton::ToggleButton);
}

void UIPlayButton::Fields(Engine::FieldVisitor& visit) {
    visit("LevelText", _levelText)("LevelNumber", _levelNumber)("Star", _star)("Shine", _shine);
}

void UIPlayButton::Awake() {
    UIButton::Awake();
    // Reads the services that Construct stores, so Construct has to come before Awake.
    OnLocalize();
}

void UIPlayButton::ToggleButton(const EnablePlayButtonSignal& signal) {
    GetButton().SetInteractable(signal.Flag);
    // The shine follows the button, so that a disabled one does not draw the eye.
    _shine->SetActive(signal.Flag);
}

int UIPlayButton::GetLevel() const {
    auto* storage = _saveManager->GetActiveStorage();
    // Without an active save the button shows the first level, which is 0 here.
    return storage ? storage->GetCurrentLevel() : 0;
}

void UIPlayButton::OnLocalize() {
    const int level = GetLevel();
    // With a MaxLevel of 100, level 99 is shown as 100 and can be played; at level 100 the text
    // for the end of the game replaces it and the number is hidden.
    const bool isOver = level >= _gameManager->GetGameSettings().MaxLevel;
    _star->SetActive(_levelCompletedManager->IsLevelGetStar(level));
    _levelText->SetText(
        _localizationSystem->_(isOver ? "ui.mainmenu.endgame"_text : "ui.mainmenu.playbutton"_text));
    _levelNumber->GetObject().SetActive(!isOver);
    // Players count from 1.
    _levelNumber->SetText(_localizationSystem->_("ui.mainmenu.level"_text, {std::to_string(level + 1)}));
}

void UIPlayButton::OnButtonClick() {
    const int level = GetLevel();
    // A closed level ends the click here, so it does not count as the first interaction.
    if (_levelEntrance->IsClosed(level)) return;
    ReportFirstInteraction();
    _levelEntrance->Enter(level, Managers::LevelSettingsManager::ELevelType::Current);
}

void UIPlayButton::ReportFirstInteraction() {
    auto& storage = *_saveManager->GetActiveStorage();
    // The flag lies in the save, so the event is reported once for a save and not once for each
    // start of the game.
    if (storage.GetFirstEvent()) return;
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::FirstInteraction{});
    // Set even when there is no analytics to report to, so the event is not made up for later. The
    // save follows at once to keep the flag from being lost.
    storage.SetFirstEvent();
    _saveManager->Save(false);
}

}  // namespace Game::UI
