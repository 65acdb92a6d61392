/*
 * Carries the game from its first scene to the end of a level. A state's Start sets the phase up,
 * its Tick asks again and again whether the next phase may begin, and its Dispose takes back what
 * Start left running. States hand things to each other: the loading window shown by
 * LevelLoadingState is hidden by BoosterApplyingState, and the pause it sets is lifted by
 * PreGameplayState. Callbacks that may run late hold the shared services and not the state, which
 * can be gone by then.
 */
#include "game/start/GameStates.h"

#include "engine/fields/FieldVisitor.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/economy/ads/AdSystem.h"
#include "game/level/BonusSignals.h"
#include "game/level/IInputManager.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EnergySettings.h"
#include "game/rules/boosters/BoosterHandler.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/SceneSignals.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::Managers::GameManager {

using AudioManager::EUIAudioClip;

EmptyState::EmptyState(GameManager& gameManager, SceneManager::SceneManager& sceneManager,
                       SaveManager::ISaveManager& saveManager,
                       NetworkTimeManager::INetworkTimeManager& networkTimeManager)
    : _gameManager(gameManager),
      _sceneManager(sceneManager),
      _saveManager(saveManager),
      _networkTimeManager(networkTimeManager) {}

void EmptyState::Start(const Arguments&) {
    auto& storage = *_saveManager.GetActiveStorage();
    storage.InitializeCurrentLevel(0);
    auto energy = std::make_shared<EnergyManager::GameSettings>();
    // Stamped with the network time manager's present second, so that the record begins at this
    // first run and not at the field's default.
    energy->LastRestoreTime = _networkTimeManager.GetTotalSeconds();
    storage.InitializeEnergyManagerSettings(std::move(energy));
}

// Looks anew on each tick. Both conditions have to hold: a scene manager that is ready but not yet
// initialized keeps the game in this state.
void EmptyState::Tick() {
    if (_sceneManager.IsReady() && _sceneManager.IsInitialized()) _gameManager.ChangeState(GameState::Menu);
}

MenuState::MenuState(SceneManager::SceneManager& sceneManager, UI::WindowManager& windowManager,
                     Engine::SignalBus& signalBus)
    : _sceneManager(sceneManager), _windowManager(windowManager), _signalBus(signalBus) {}

void MenuState::Start(const Arguments& arguments) {
    // The pointer form of any_cast gives null for another type instead of throwing. No argument
    // and one of the wrong type therefore both end in default arguments, which also replace those
    // of an earlier start.
    auto* given = arguments.empty() ? nullptr : std::any_cast<MenuStateArguments>(&arguments[0]);
    _args = given ? *given : MenuStateArguments{};
    _windowManager.Show<UI::InfinityLoadingWindow>();
    // Captures the window manager and the signal bus instead of this, so a load that ends after
    // the state is gone touches nothing of it. The window is hidden after a failed load too, or it
    // would stay up; the signal tells of a menu that is really there, so it is fired only on
    // success.
    _sceneManager.SwitchScene("menu", [&windows = _windowManager, &signals = _signalBus](const auto& load) {
        windows.Hide<UI::InfinityLoadingWindow>();
        if (!load.HasFailed()) signals.Fire(SceneManager::SceneLoadedSignal{SceneManager::EScene::Menu});
    });
}

LevelLoadingState::LevelLoadingState(LevelSettingsManager::LevelSettingsManager& levelSettings,
                                     SceneManager::SceneManager& sceneManager, GameManager& gameManager,
                                     GamePauseManager& gamePauseManager, UI::WindowManager& windowManager,
                                     Systems::AdSystem& adSystem)
    : _levelSettings(levelSettings),
      _sceneManager(sceneManager),
      _gameManager(gameManager),
      _gamePauseManager(gamePauseManager),
      _windowManager(windowManager),
      _adSystem(adSystem) {}

void LevelLoadingState::Start(const Arguments&) {
    const auto& level = _levelSettings.StartLevel();
    _windowManager.Show<UI::LoadingLevelWindow>();
    // The scene to load is what StartLevel returned, hence its place at the top. Without an
    // initialized scene manager no switch is asked for, and Tick goes on waiting until that
    // manager is ready.
    if (_sceneManager.IsInitialized()) _sceneManager.SwitchScene(level);
    // Both scores go down once for each start of this state, whether or not a switch of scene was
    // asked for.
    _adSystem.DecreaseAdBoosterRewardScore();
    _adSystem.DecreaseInterstitialScore();
}

void LevelLoadingState::Tick() {
    if (!_sceneManager.IsReady()) return;
    // Paused before the change of state, so that the boosters are applied to a level that stands
    // still. PreGameplayState::Start lifts the pause again.
    _gamePauseManager.SetGamePaused(true);
    _gameManager.ChangeState(GameState::BoosterApplying);
}

BoosterApplyingState::BoosterApplyingState(GameManager& gameManager, UI::WindowManager& windowManager,
                                           BoosterManager::BoosterHandler& boosterHandler,
                                           const LevelSettingsManager::LevelSettingsManager& levelSettings,
                                           Engine::SignalBus& signalBus)
    : _gameManager(gameManager),
      _windowManager(windowManager),
      _boosterHandler(boosterHandler),
      _levelSettings(levelSettings),
      _signalBus(signalBus) {}

void BoosterApplyingState::Start(const Arguments&) {
    _windowManager.Hide<UI::LoadingLevelWindow>();
    // The handler calls back when it is through. The state changes first and the signal follows,
    // so its receivers find the game in PreGameplay. As the change can end this state, the
    // callback must use only what it has captured and no member.
    _boosterHandler.Start(
        _levelSettings.GetPlayedLevel().Index, [&gameManager = _gameManager, &signals = _signalBus] {
            gameManager.ChangeState(GameState::PreGameplay);
            signals.Fire(BonusManager::UpdateBonusSignal{BonusManager::BonusType::MultifunctionalHammer});
        });
}

// Clears the handler however the state is left, also when its callback has not come.
void BoosterApplyingState::Dispose() {
    _boosterHandler.Clear();
}

PreGameplayState::PreGameplayState(GameManager& gameManager, UI::WindowManager& windowManager,
                                   GamePauseManager& gamePauseManager,
                                   InputManager::IInputManager& inputManager,
                                   SceneManager::SceneManager& sceneManager,
                                   UI::GameWindowManagerMirror& gameWindows)
    : _gameManager(gameManager),
      _windowManager(windowManager),
      _gamePauseManager(gamePauseManager),
      _inputManager(inputManager),
      _sceneManager(sceneManager),
      _gameWindows(gameWindows) {}

void PreGameplayState::Start(const Arguments&) {
    _gamePauseManager.SetGamePaused(false);
}

// A pointer that is down over the interface is no tap on the map, nor is one while the pause
// window shows. Without a manager of the level's windows no pause window can be in the way, so the
// tap counts.
bool PreGameplayState::IsTapped() const {
    if (!_inputManager.IsPointerDown() || _inputManager.IsPointerOverUI()) return false;
    auto* windows = _gameWindows.GetManager();
    return !windows || !windows->GetWindow<UI::PauseWindow>().IsShowing();
}

// Here a missing window manager means no, in contrast to IsTapped: without it there is no tutorial
// that could be showing.
bool PreGameplayState::IsExplained() const {
    auto* windows = _gameWindows.GetManager();
    return windows && windows->GetWindow<UI::TutorialWindow>().IsShowing();
}

void PreGameplayState::Tick() {
    if (!IsTapped() && !IsExplained()) return;
    // The manager is asked for its state so that a tick after a change made elsewhere does not
    // force the game into play. A tap that comes too early is not remembered: if the loading
    // window still shows, the pointer has to be down again, or still, in a later tick.
    bool canStart = _gameManager.GetCurrentState() == GameState::PreGameplay && _sceneManager.IsReady() &&
                    !_windowManager.GetWindow<UI::LoadingLevelWindow>().IsShowing();
    if (canStart) _gameManager.ChangeState(GameState::Gameplay);
}

void GameOverState::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("WaitingTime", WaitingTime);
}

GameOverState::GameOverState(AsyncManager::AsyncManager& asyncManager,
                             UI::GameWindowManagerMirror& gameWindows, const Settings& settings,
                             Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                             const LevelSettingsManager::LevelSettingsManager& levelSettings)
    : _asyncManager(asyncManager),
      _gameWindows(gameWindows),
      _settings(settings),
      _signalBus(signalBus),
      _saveManager(saveManager),
      _levelSettings(levelSettings) {}

void GameOverState::Start(const Arguments&) {
    // Bound to the _defeat lifetime, so that Dispose can stop the routine halfway.
    _asyncManager.StartRoutine(Defeat(), _defeat);
}

Engine::Routine GameOverState::Defeat() {
    _signalBus.Fire(AudioManager::UIAudioPlaySignalMusicCrowdingOut{EUIAudioClip::GameOver, true, 1});
    // Everything below depends on the state lasting through the wait. With a WaitingTime of 2, a
    // player who returns to the level after 1 second ends the routine here, and neither the
    // failure is counted nor the briefing shown.
    co_await Engine::Seconds(_settings.WaitingTime);
    _saveManager.GetActiveStorage()->IncreaseFailLevelCount(_levelSettings.GetPlayedLevel().Index);
    // The failure is already counted at this point; if the level's windows are gone, only the
    // briefing is left out.
    if (auto* windows = _gameWindows.GetManager()) windows->Show<UI::LevelBriefingWindow>();
}

// Time bought during the wait takes the player back into the level, which then is not lost.
void GameOverState::Dispose() {
    _defeat.End();
    // The counterpart of the signal at the start of Defeat. It is fired both after a full defeat
    // and after one cut short, so the music comes back either way.
    _signalBus.Fire(AudioManager::UIAudioStopSignalMusicCrowdingIn{EUIAudioClip::GameOver});
}

}  // namespace Game::Managers::GameManager
