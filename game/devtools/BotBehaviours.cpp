#include "game/devtools/BotBehaviours.h"

#include <algorithm>

#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/devtools/BotFinger.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/levelwindows/WinWindow.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/levelwindows/briefing/UIBoosterSlot.h"
#include "game/menu/play/UIPlayButton.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Bot {

namespace {

constexpr float hurry = 5;

}  // namespace

MenuBotBehaviour::MenuBotBehaviour(BotFinger& finger, UI::WindowManager& globalWindows,
                                   UI::MenuWindowManagerMirror& menuWindows,
                                   Managers::EnergyManager::EnergyManager& energyManager,
                                   Managers::SaveManager::ISaveManager& saveManager, Engine::World& world,
                                   Engine::Clock& clock)
    : _finger(finger),
      _globalWindows(globalWindows),
      _menuWindows(menuWindows),
      _energyManager(energyManager),
      _saveManager(saveManager),
      _world(world),
      _clock(clock) {}

void MenuBotBehaviour::Step() {
    _clock.SetTimeScale(hurry);
    if (_globalWindows.GetWindow<UI::GenericPopupWindow>().IsShowing())
        _globalWindows.Hide<UI::GenericPopupWindow>();
    if (_globalWindows.GetWindow<UI::GenericErrorWindow>().IsShowing())
        _globalWindows.Hide<UI::GenericErrorWindow>();
    auto* windows = _menuWindows.GetManager();
    if (!windows || windows->GetWindow<UI::LoadingPackWindow>().IsShowing()) return;
    if (auto& briefing = windows->GetWindow<UI::BriefingWindow>(); briefing.IsShowing())
        return LeaveBriefing(briefing);
    if (windows->IsShowingWindow()) windows->HideAll();
    if (_globalWindows.IsShowingWindow()) _globalWindows.HideAll();
    auto* play = _world.ActiveScene().FindComponent<UI::UIPlayButton>(false);
    if (play) _finger.Tap(play->GetObject());
}

void MenuBotBehaviour::LeaveBriefing(const UI::BriefingWindow& briefing) {
    auto& window = briefing.GetObject();
    // A new booster is explained first.
    if (_finger.TapButton(window, "Continue") || TakeBooster(briefing)) return;
    if (!_energyManager.HasEnergy()) _energyManager.RestoreEnergy(_energyManager.EnergyPerGame());
    _finger.TapButton(window, "Play");
}

bool MenuBotBehaviour::TakeBooster(const UI::BriefingWindow& briefing) {
    auto* save = _saveManager.GetActiveStorage();
    if (save->GetFailLevelCount(save->GetCurrentLevel()) < 1) return false;
    return std::ranges::any_of(briefing.GetObject().FindAll<UI::UIBoosterSlot>(false), [this](auto* slot) {
        return slot->GetState() == UI::UIBoosterSlot::EState::None && _finger.Tap(slot->GetObject());
    });
}

void PreGameplayBotBehaviour::Step() {
    if (_sceneManager.IsReady()) _gameManager.ChangeState(GameState::Gameplay);
}

void GameOverBotBehaviour::Step() {
    auto* windows = _windows.GetManager();
    if (!windows) return;
    auto& briefing = windows->GetWindow<UI::LevelBriefingWindow>();
    if (briefing.IsShowing()) _finger.TapButton(briefing.GetObject(), "Close");
}

void VictoryBotBehaviour::Step() {
    auto* windows = _windows.GetManager();
    if (!windows) return;
    auto& victory = windows->GetWindow<UI::WinWindow>();
    if (victory.IsAllowMovingForward()) _finger.TapButton(victory.GetObject(), "Continue");
}

}  // namespace Game::Bot
