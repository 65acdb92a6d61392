#include "game/menu/play/UIPreviousLevelButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/records/EScreenType.h"
#include "game/shared/StringExtensions.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using namespace Managers::AudioManager;

namespace {

constexpr auto firstTapKey = "previous_button_first_tap";
constexpr auto tutorialId = "tutorial.previous_level";

}  // namespace

BRENNVALE_COMPONENT(UIPreviousLevelButton, Engine::Component);

void UIPreviousLevelButton::Construct(Engine::SignalBus& signalBus,
                                      Managers::SaveManager::ISaveManager& saveManager,
                                      const Systems::LocalizationSystem& localizationSystem,
                                      IUIIconLocator& iconLocator, WindowManager& windowManager,
                                      LevelEntrance& levelEntrance) {
    _signalBus = &signalBus;
    _saveManager = &saveManager;
    _localizationSystem = &localizationSystem;
    _iconLocator = &iconLocator;
    _windowManager = &windowManager;
    _levelEntrance = &levelEntrance;
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIPreviousLevelButton::OnLocalize);
    signalBus.Subscribe<Managers::PackManager::Signals::LevelGroupChangedSignal>(
        this, &UIPreviousLevelButton::OnLocalize);
}

void UIPreviousLevelButton::Fields(Engine::FieldVisitor& visit) {
    visit("LevelNumber", _levelNumber);
}

void UIPreviousLevelButton::Awake() {
    OnLocalize();
    auto& button = *GetObject().Find<Engine::Button>();
    auto owner = GetLifetime().GetToken();
    button.AddListener(owner, [this] { OnPlayButton(); });
    button.AddListener(owner, [this] { _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick}); });
}

int UIPreviousLevelButton::GetLevel() const {
    auto* storage = _saveManager->GetActiveStorage();
    return storage ? storage->GetCurrentLevel() - 1 : 0;
}

void UIPreviousLevelButton::OnLocalize() {
    GetObject().SetActive(GetLevel() >= 0);
    auto text = _localizationSystem->_("ui.mainmenu.previousbutton"_text);
    StringExtensions::ReplaceAll(text, "%n", "\n");
    _levelNumber->SetText(text);
}

void UIPreviousLevelButton::OnPlayButton() {
    const int level = GetLevel();
    if (_levelEntrance->IsClosed(level)) return;
    if (IsFirstTap()) return Explain();
    _levelEntrance->Enter(level, Managers::LevelSettingsManager::ELevelType::Previous);
}

bool UIPreviousLevelButton::IsFirstTap() const {
    auto& storage = *_saveManager->GetActiveStorage();
    return !storage.Has(firstTapKey) && !storage.GetIsTutorialAlreadyVisible(tutorialId);
}

void UIPreviousLevelButton::Explain() {
    _saveManager->GetActiveStorage()->Set(firstTapKey, true);
    _saveManager->Save(false);
    _iconLocator->GetIconToStringAsync(
        "PreviousButton", GetLifetime().GetToken(), [this](const Engine::SpritePtr& icon) {
            const auto& texts = *_localizationSystem;
            _windowManager->Show<GenericPopupWindow>(
                {texts._("ui.popup.previous_level.header"_text), texts._("ui.popup.previous_level.text"_text),
                 texts._("ui.button.ok"_text), Systems::AnalyticsSystem::EScreenType::Briefing, icon,
                 [self = Engine::Weak<UIPreviousLevelButton>(*this)] {
                     if (self) self->OnPlayButton();
                 }});
        });
}

}  // namespace Game::UI
