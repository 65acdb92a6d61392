/*
 * Runs the menu's play button: its text, its level number and what a press leads to. OnPlayButton
 * goes through the obstacles in order and stops at the first that applies: no levels left, an
 * update needed, a pack not loaded. If none is in the way, Play opens the briefing; otherwise a
 * window tells the player why not. Texts are set on Awake and again when the language changes,
 * from what Construct has stored.
 */
#include "game/menu/UIPlayButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/core/network/UpdateManager.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/persistence/packs/IFreeSpaceManager.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/ComingSoonWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/UpdateWindow.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using Managers::GameManager::GameState;
using Managers::PackManager::ECheckingPackState;

BRENNVALE_COMPONENT(UIPlayButton, Engine::Component);

void UIPlayButton::Construct(Managers::GameManager::GameManager& gameManager, Engine::SignalBus& signalBus,
                             Managers::SaveManager::ISaveManager& saveManager,
                             Systems::LocalizationSystem& localizationSystem,
                             Managers::PackManager::PackManager& packManager,
                             Managers::UpdateManager::UpdateManager& updateManager,
                             Managers::NetworkManager::INetworkManager& networkManager,
                             Managers::FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                             WindowManager& windowManager, MenuWindowManager& menuWindows) {
    _gameManager = &gameManager;
    _signalBus = &signalBus;
    _saveManager = &saveManager;
    _localizationSystem = &localizationSystem;
    _packManager = &packManager;
    _updateManager = &updateManager;
    _networkManager = &networkManager;
    _freeSpaceManager = &freeSpaceManager;
    _windowManager = &windowManager;
    _menuWindows = &menuWindows;
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &UIPlayButton::OnLocalize);
    signalBus.Subscribe<EnablePlayButtonSignal>(this, &UIPlayButton::OnEnablePlayButton);
}

void UIPlayButton::Fields(Engine::FieldVisitor& visit) {
    visit("LevelText", _levelText)("LevelNumber", _levelNumber);
}

void UIPlayButton::Awake() {
    OnLocalize();
    auto& button = *GetObject().Find<Engine::Button>();
    auto owner = GetLifetime().GetToken();
    button.AddListener(owner, [this] { OnPlayButton(); });
    // A listener of its own, so the click is heard even when OnPlayButton returns without doing
    // anything.
    button.AddListener(owner, [this] { _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::ButtonClick}); });
}

void UIPlayButton::OnEnablePlayButton(const EnablePlayButtonSignal& signal) {
    GetObject().Find<Engine::Button>()->SetInteractable(signal.Flag);
}

int UIPlayButton::GetLevel() const {
    auto* storage = _saveManager->GetActiveStorage();
    // Without an active save the button offers the first level.
    return storage ? storage->GetCurrentLevel() : 0;
}

bool UIPlayButton::HasPlayedAll() const {
    // Levels count from 0, so with a MaxLevel of 100 the last one to play is 99, and reaching 100
    // means that all are done.
    return GetLevel() >= _gameManager->GetGameSettings().MaxLevel;
}

void UIPlayButton::OnLocalize() {
    const bool isOver = HasPlayedAll();
    _levelText->SetText(
        _localizationSystem->_(isOver ? "ui.mainmenu.endgame"_text : "ui.mainmenu.playbutton"_text));
    // At the end only the text remains. The number is still set below, but on an inactive object.
    _levelNumber->GetObject().SetActive(!isOver);
    // Players count from 1.
    _levelNumber->SetText(_localizationSystem->_("ui.mainmenu.level"_text, {std::to_string(GetLevel() + 1)}));
}

void UIPlayButton::OnPlayButton() {
    // The button can be reached until the menu has gone.
    if (_gameManager->GetCurrentState() != GameState::Menu) return;
    if (HasPlayedAll()) return _menuWindows->Show<ComingSoonWindow>();
    // Asked only with a network, so a player who is offline can go on with the levels he has.
    if (_updateManager->IsNeedToUpdate() && _networkManager->IsNetworkAviability()) {
        return _menuWindows->Show<UpdateWindow>();
    }
    // A pack that is already loaded needs neither network nor space, so those are checked only in
    // OnPackRequested.
    if (_packManager->IsLoadedCurrentLevelPack()) return Play();
    switch (_packManager->TryLoadNextLevelPack()) {
        case ECheckingPackState::Complete:
            // Asked again, as Complete alone does not say that the pack of the current level is
            // there. If it is not, the press has no effect.
            if (_packManager->IsLoadedCurrentLevelPack()) Play();
            break;
        case ECheckingPackState::None:
            _menuWindows->Show<ComingSoonWindow>();
            break;
        case ECheckingPackState::Load:
            OnPackRequested();
            break;
    }
}

void UIPlayButton::Play() {
    // The pack may be loaded and still lack this scene; then nothing opens.
    if (!_packManager->ContainsScene(GetLevel())) return;
    // Needs an active save, unlike GetLevel, which makes do without one. The type is set before
    // the briefing opens, so that the window finds it in the save.
    _saveManager->GetActiveStorage()->SetTypeLevel(Managers::LevelSettingsManager::ELevelType::Current);
    _menuWindows->Show<BriefingWindow>();
}

void UIPlayButton::OnPackRequested() {
    // The network comes before the space: a player who lacks both is told about the network first.
    if (!_networkManager->IsNetworkAviability()) return _menuWindows->Show<NetworkErrorWindow>();
    if (_freeSpaceManager->IsAviabilityFreeSpace()) return _menuWindows->Show<LoadingPackWindow>();
    // Shown through the general window manager, while the other windows here go through the menu's
    // own.
    _windowManager->Show<GenericErrorWindow>({.Ok = std::string("ui.window.spaceerror.ok"_text),
                                              .Message = std::string("ui.window.spaceerror.header"_text)});
}

}  // namespace Game::UI
