/*
 * Lets the player go back one level, explains once what that is for, and may show a tutorial at
 * the button when the home tab opens after a victory. Construct stores the services and
 * subscribes, Awake draws the first state, and from then on signals redraw it through OnLocalize.
 * A tap, the tutorial's callback and the explaining popup's callback all end in OnButtonClick,
 * which therefore runs twice around the first explanation. A key in the save and the tutorial's id
 * tell whether the explanation is due.
 */
#include "game/menu/play/UIPreviousLevelButton.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/records/EScreenType.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/MenuTutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

namespace {

// Kept in the player's save. Under another key, those who know the button from the popup alone
// would have it explained again.
constexpr auto firstTapKey = "previous_button_first_tap";
// The same id stands as a literal where the tutorial is shown. Both have to agree, or the storage
// is asked about a tutorial other than the one on screen.
constexpr auto tutorialId = "tutorial.previous_level";

}  // namespace

BRENNVALE_COMPONENT(UIPreviousLevelButton, UIButton);

void UIPreviousLevelButton::Construct(
    Managers::SaveManager::ISaveManager& saveManager, const Systems::LocalizationSystem& localizationSystem,
    IUIIconLocator& iconLocator, const Managers::GameManager::GameManager& gameManager,
    const Managers::LevelCompletedManager::LevelCompletedManager& levelCompletedManager,
    const Managers::ChestManager::ChestManager& chestManager, LevelEntrance& levelEntrance) {
    _gameManager = &gameManager;
    _levelCompletedManager = &levelCompletedManager;
    _chestManager = &chestManager;
    _saveManager = &saveManager;
    _localizationSystem = &localizationSystem;
    _iconLocator = &iconLocator;
    _levelEntrance = &levelEntrance;
    auto& signalBus = GetSignalBus();
    signalBus.Subscribe<TabWindowOpenedSignal>(this, &UIPreviousLevelButton::OnHomeTabWindowOpened);
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIPreviousLevelButton::OnLocalize);
    signalBus.Subscribe<Managers::LevelSettingsManager::LevelSettingsUpdatedSignal>(
        this, &UIPreviousLevelButton::OnLocalize);
    signalBus.Subscribe<Managers::PackManager::Signals::LevelGroupChangedSignal>(
        this, &UIPreviousLevelButton::OnLocalize);
}

void UIPreviousLevelButton::Fields(Engine::FieldVisitor& visit) {
    visit("LevelNumber", _levelNumber);
}

void UIPreviousLevelButton::Awake() {
    UIButton::Awake();
    OnLocalize();
}

// One below the current level: 5 gives 4, and 0 gives -1, which means that there is nothing to go
// back to and hides the button. Without an active storage it is 0, which passes the tests for >=
// 0.
int UIPreviousLevelButton::GetLevel() const {
    auto* storage = _saveManager->GetActiveStorage();
    return storage ? storage->GetCurrentLevel() - 1 : 0;
}

void UIPreviousLevelButton::OnLocalize() {
    GetObject().SetActive(GetLevel() >= 0);
    auto text = _localizationSystem->_("ui.mainmenu.previousbutton"_text);
    // Translations mark a line break with %n: "Go%nback" becomes two lines.
    StringExtensions::ReplaceAll(text, "%n", "\n");
    _levelNumber->SetText(text);
}

void UIPreviousLevelButton::OnButtonClick() {
    const int level = GetLevel();
    // Asked before the first tap is looked at, so that a closed entrance doesn't use up the
    // explanation.
    if (_levelEntrance->IsClosed(level)) return;
    if (IsFirstTap()) return Explain();
    _levelEntrance->Enter(level, Managers::LevelSettingsManager::ELevelType::Previous);
}

void UIPreviousLevelButton::OnHomeTabWindowOpened(const TabWindowOpenedSignal& signal) {
    if (signal.Tab != ETabType::Home || GetMenuWindows().IsShowingWindow() || !IsWorthReplaying()) return;
    if (_saveManager->GetActiveStorage()->GetIsTutorialAlreadyVisible(tutorialId)) return;
    GetMenuWindows().Show<MenuTutorialWindow>({.IdTutorial = "tutorial.previous_level"_text,
                                               .Object = GetObject().Find<Engine::RectTransform>(),
                                               .Callback = [this] { OnButtonClick(); },
                                               .Align = EAlign::Right | EAlign::Up});
}

// The player comes from a victory that left a star behind. He is not kept from a chest that waits already.
bool UIPreviousLevelButton::IsWorthReplaying() const {
    const int level = GetLevel();
    // -1 ends the chain here, before the level is looked up.
    return level >= 0 && _gameManager->GetPreviousState() == Managers::GameManager::GameState::Victory &&
           !_levelCompletedManager->IsLevelGetStar(level) &&
           _levelCompletedManager->IsLevelGetHardGem(level) &&
           2 % std::max(_chestManager->GetLevelCompleteCount(), 1) != -level;
}

bool UIPreviousLevelButton::IsFirstTap() const {
    auto& storage = *_saveManager->GetActiveStorage();
    return !storage.Has(firstTapKey) && !storage.GetIsTutorialAlreadyVisible(tutorialId);
}

void UIPreviousLevelButton::Explain() {
    // Set and saved before the popup is there: its callback comes back to OnButtonClick, which
    // would explain again without end if the key were still missing.
    _saveManager->GetActiveStorage()->Set(firstTapKey, true);
    _saveManager->Save(false);
    // The icon may come late. The token ties the request to the button's lifetime, as the lambda
    // uses this.
    _iconLocator->GetIconToStringAsync(
        "PreviousButton", GetLifetime().GetToken(), [this](const Engine::SpritePtr& icon) {
            const auto& texts = *_localizationSystem;
            GetGlobalWindows().Show<GenericPopupWindow>(
                {texts._("ui.popup.previous_level.header"_text), texts._("ui.popup.previous_level.text"_text),
                 texts._("ui.button.ok"_text), Systems::AnalyticsSystem::EScreenType::Briefing, icon,
                 [self = Engine::Weak<UIPreviousLevelButton>(*this)] {
                     // The popup belongs to the global windows and can outlast the button, hence
                     // the weak pointer.
                     if (self) self->OnButtonClick();
                 }});
        });
}

}  // namespace Game::UI
