/*
 * Lets objects that outlive a scene reach the window manager of that scene. A scene's manager
 * fires its register signal with itself when it is initialized and with null when it is disposed;
 * the mirror for that signal keeps the last pointer it was sent. The mirror does not own the
 * manager, so ask it anew each time instead of keeping the pointer.
 */
#pragma once

#include "game/windows/Forward.h"
#include "game/windows/WindowManager.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

// The window manager of one scene. It announces itself while the scene is there.
template <class Self, class RegisterSignal>
class SceneWindowManager : public WindowManager, public Engine::IDisposable {
public:
    SceneWindowManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                       Managers::GameManager::GamePauseManager& gamePauseManager,
                       Engine::Lazy<GameWindowManagerMirror> gameWindows)
        : WindowManager(signalBus, gameManager, gamePauseManager, gameWindows) {
        SetPrimaryManager(false);
    }

    // The base goes first, so that whoever reacts to the signal gets a manager that is already
    // initialized. The cast holds only if `Self` is the class that derives from this very
    // instantiation.
    void Initialize() override {
        WindowManager::Initialize();
        GetSignalBus().Fire(RegisterSignal{static_cast<Self*>(this)});
    }
    void Dispose() override { GetSignalBus().Fire(RegisterSignal{nullptr}); }
};

class GameWindowManager final : public SceneWindowManager<GameWindowManager, GameWindowRegisterSignal> {
    using SceneWindowManager::SceneWindowManager;
};

class MenuWindowManager final : public SceneWindowManager<MenuWindowManager, MenuWindowRegisterSignal> {
public:
    MenuWindowManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                      Managers::GameManager::GamePauseManager& gamePauseManager,
                      Engine::Lazy<GameWindowManagerMirror> gameWindows, Engine::Lazy<TabsManager> tabs)
        : SceneWindowManager(signalBus, gameManager, gamePauseManager, gameWindows), _tabs(tabs) {}

    TabsManager& GetTabsManager() const { return *_tabs; }

private:
    Engine::Lazy<TabsManager> _tabs;
};

// How what lives for the whole run reaches a scene's window manager.
template <class Manager, class RegisterSignal>
class WindowManagerMirror : public Engine::IInitializable {
public:
    explicit WindowManagerMirror(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    // Has to run before the scene's manager is initialized, as the signal is the mirror's only
    // source.
    void Initialize() override {
        _signalBus.Subscribe<RegisterSignal>(this, &WindowManagerMirror::OnRegister);
    }

    // Null while there is no such scene.
    Manager* GetManager() const { return _windowManager; }

private:
    // The last signal wins, without a look at who sent it: one scene's null has to come before the
    // next scene's manager.
    void OnRegister(const RegisterSignal& signal) { _windowManager = signal.WindowManager; }

    Engine::SignalBus& _signalBus;
    Manager* _windowManager = nullptr;
};

// Each kind of manager has a signal type of its own, so the menu's coming and going leaves this
// pointer alone.
class GameWindowManagerMirror final
    : public WindowManagerMirror<GameWindowManager, GameWindowRegisterSignal> {
    using WindowManagerMirror::WindowManagerMirror;
};

class MenuWindowManagerMirror final
    : public WindowManagerMirror<MenuWindowManager, MenuWindowRegisterSignal> {
    using WindowManagerMirror::WindowManagerMirror;
};

}  // namespace Game::UI
