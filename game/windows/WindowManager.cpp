/*
 * Keeps two lists of windows, those registered and those opened through Show, and ties the game's
 * pause to the second. Show opens a window, notes it and pauses the game; Hide strikes it out and
 * ends the pause once nothing else holds it. Windows have to register first, or Show throws. When
 * a scene is unloaded, all but the curtains are closed.
 */
#include "game/windows/WindowManager.h"

#include <algorithm>

#include "engine/base/TypeName.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/shared/SceneSignals.h"
#include "game/windows/ICurtain.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using Managers::GameManager::GameState;
using Managers::SceneManager::SceneUnloadSignal;

WindowManager::WindowManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                             Managers::GameManager::GamePauseManager& gamePauseManager,
                             Engine::Lazy<GameWindowManagerMirror> gameWindows)
    : _gameManager(gameManager),
      _gamePauseManager(gamePauseManager),
      _signalBus(signalBus),
      _gameWindows(gameWindows) {}

void WindowManager::Initialize() {
    _signalBus.Subscribe<SceneUnloadSignal>(this, &WindowManager::OnSceneUnloaded);
}

bool WindowManager::IsRegistered(const IWindow& window) const {
    return std::find(_windowList.begin(), _windowList.end(), &window) != _windowList.end();
}

void WindowManager::ThrowNotRegistered(std::string_view type) {
    throw std::logic_error(fmt::format("Window {} is not registered.", type));
}

void WindowManager::Show(IWindow& window) {
    if (!IsRegistered(window)) ThrowNotRegistered(Engine::TypeName(typeid(window)));
    window.Show();
    // A window may refuse: a tutorial does outside of a level.
    if (!window.IsShowing()) return;
    _openedWindows.push_back(&window);
    // Asked first, so that a second window over an open one doesn't pause the game again.
    if (!_gamePauseManager.IsPaused()) _gamePauseManager.SetGamePaused(true);
    _signalBus.Fire(CanvasUpdateSignal{});
}

bool WindowManager::IsInLevel() const {
    auto state = _gameManager.GetCurrentState();
    return state == GameState::PreGameplay || state == GameState::Gameplay;
}

void WindowManager::Hide(IWindow& window) {
    if (IsRegistered(window)) window.Hide();
    // Removes every entry of the window, so one Hide is enough even if it was shown twice.
    std::erase(_openedWindows, &window);
    // Outside of PreGameplay and Gameplay the pause stays as it is, even when the last window
    // closes.
    if (!_openedWindows.empty() || !IsInLevel()) return;
    if (_isPrimaryManager) {
        auto* levelWindows = _gameWindows->GetManager();
        if (levelWindows && levelWindows->IsShowingWindow()) return;
    }
    _gamePauseManager.SetGamePaused(false);
}

void WindowManager::HideAll() {
    for (std::size_t i = 0; i < _windowList.size(); ++i) {
        if (_windowList[i]->IsShowing()) _windowList[i]->Hide();
    }
    _openedWindows.clear();
    if (IsInLevel()) _gamePauseManager.SetGamePaused(false);
}

bool WindowManager::IsShowingWindowExcept(const std::vector<const IWindow*>& exclude) const {
    // Asks the windows themselves instead of _openedWindows, so a window that was shown without
    // this manager counts too.
    return std::any_of(_windowList.begin(), _windowList.end(), [&](const IWindow* window) {
        return std::find(exclude.begin(), exclude.end(), window) == exclude.end() && window->IsShowing();
    });
}

void WindowManager::OnSceneUnloaded() {
    for (std::size_t i = 0; i < _windowList.size(); ++i) {
        auto* window = _windowList[i];
        if (!window->IsShowing() || dynamic_cast<ICurtain*>(window)) continue;
        window->Hide();
    }
    // Curtains stay in the list because they were not hidden above: they remain open across the
    // change of scene.
    std::erase_if(_openedWindows, [](IWindow* window) { return !dynamic_cast<ICurtain*>(window); });
}

}  // namespace Game::UI
