/*
 * Runs the unattended play: a command switches it on, and each tick then decides whether to stop,
 * wait or act. To act means to set the speed of the game and to let every behaviour that fits the
 * current game state take one step. All of them share one finger, so nothing is decided while it
 * is busy. Any way of stopping goes through the same method, which also gives back the normal
 * speed.
 */
#include "game/devtools/BotSystem.h"

#include <algorithm>

#include "engine/platform/PlatformEvents.h"
#include "engine/platform/Window.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/devtools/BotFinger.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::Bot {

namespace {

// The greatest time scale.
constexpr float hurry = 5;
// Some work succeeds only by quick taps, and a tap takes two frames: they must not last long for the game.
constexpr float longestFrame = hurry / 60;

}  // namespace

BotSystem::BotSystem(BotFinger& finger, GameplayBotBehaviour& gameplay, MenuBotBehaviour& menu,
                     PreGameplayBotBehaviour& preGameplay, GameOverBotBehaviour& gameOver,
                     VictoryBotBehaviour& victory, Managers::SceneManager::SceneManager& sceneManager,
                     Engine::SignalBus& signalBus, const Engine::PlatformEvents& events,
                     Managers::SaveManager::ISaveManager& saveManager,
                     Managers::GameManager::GameManager& gameManager, Engine::Clock& clock,
                     UI::WindowManager& windowManager, Engine::Window* window)
    : _finger(finger),
      _behaviours{&gameplay, &menu, &preGameplay, &gameOver, &victory},
      _sceneManager(sceneManager),
      _signalBus(signalBus),
      _events(events),
      _saveManager(saveManager),
      _gameManager(gameManager),
      _clock(clock),
      _windowManager(windowManager),
      _window(window) {}

void BotSystem::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &BotSystem::OnCommand);
}

void BotSystem::OnCommand(const DevModeCommandSignal& signal) {
    if (signal.Command == DevModeCommandSignal::ECommand::Autoplay) _isEnabled = true;
}

// Undoes all that the ticks have set, and drops taps still under way, so that none lands after the
// player has taken over.
void BotSystem::Disable() {
    _isEnabled = false;
    _finger.Stop();
    _clock.SetTimeScale(1);
    if (_window) _window->KeepAwake(false);
}

bool BotSystem::HasLevelsLeft() const {
    // The level number is compared only in the menu, so a level that has begun is still played to
    // its end.
    return _gameManager.GetCurrentState() != GameState::Menu ||
           _saveManager.GetActiveStorage()->GetCurrentLevel() < _gameManager.GetGameSettings().MaxLevel;
}

bool BotSystem::IsDisturbed() const {
    // The bot's own touches come in among the others; without the exception it would stop at its
    // first tap.
    return std::ranges::any_of(_events.touches, [](auto& touch) {
        return touch.phase == Engine::TouchPhase::Began && !BotFinger::IsOwn(touch);
    });
}

void BotSystem::Tick() {
    if (!_isEnabled) return;
    // Checked before any waiting, since the beginning of a touch shows only briefly and would be
    // missed between two decisions.
    if (IsDisturbed()) return Disable();
    // The timer stands last on purpose: it does not run while the finger is busy or the scene is
    // not ready, so the pause starts after these.
    if (_finger.IsBusy() || !_sceneManager.IsReady() || !_timer.Tick(_clock.DeltaTime())) return;
    if (_windowManager.GetWindow<UI::LoadingLevelWindow>().IsShowing()) return;
    if (!HasLevelsLeft()) {
        Disable();
        _windowManager.Show<UI::GenericErrorWindow>({"ui.autoplay.text"_text});
        return;
    }
    if (_window) _window->KeepAwake(true);
    // Keeps a frame at about 0.083 seconds of game time. At 60 frames a second the scale is 5, at
    // 30 it is 2.5; at 10 it would be 0.83 and is raised to 1.
    _clock.SetTimeScale(std::clamp(longestFrame / _clock.UnscaledDeltaTime(), 1.0f, hurry));
    // A step may change the state, and then another one is asked.
    for (auto* behaviour : _behaviours) {
        if (behaviour->IsAllowedToRun(_gameManager.GetCurrentState())) behaviour->Step();
    }
}

class BotSystemInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Bind<BotFinger>();
        container.Bind<GameplayBotBehaviour>();
        container.Bind<MenuBotBehaviour>();
        container.Bind<PreGameplayBotBehaviour>();
        container.Bind<GameOverBotBehaviour>();
        container.Bind<VictoryBotBehaviour>();
        container.Bind<BotSystem>().As<IBotSystem>();
    }
};
BRENNVALE_COMPONENT(BotSystemInstaller, Engine::Installer);

}  // namespace Game::Bot
