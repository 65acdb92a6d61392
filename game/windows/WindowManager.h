#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "engine/base/TypeId.h"
#include "engine/container/Container.h"
#include "game/core/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/IWindow.h"

namespace Game::UI {

template <class T>
concept TakesParams = requires {
    typename T::Params;
};

// Opens and closes the windows that register with it, and keeps the game paused while one is open. The global
// one lives for the whole run; the level and the menu each have one of their own beside it. It does not own
// its windows.
class WindowManager : public Engine::IInitializable {
public:
    WindowManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                  Managers::GameManager::GamePauseManager& gamePauseManager,
                  Engine::Lazy<GameWindowManagerMirror> gameWindows);

    void Initialize() override;

    // Once for each window, while its context is being built. The order counts for `GetWindow`.
    void RegisterWindow(IWindow& window) { _windowList.push_back(&window); }

    // The first registered window that is a T. Throws std::logic_error if there is none.
    template <class T>
    T& GetWindow() const {
        for (auto* window : _windowList) {
            if (auto* found = dynamic_cast<T*>(window)) return *found;
        }
        ThrowNotRegistered(Engine::TypeId::Of<T>().Name());
    }
    // The same for what may be missing; null then.
    template <class T>
    IWindow* FindWindow() const {
        for (auto* window : _windowList) {
            if (dynamic_cast<T*>(window)) return window;
        }
        return nullptr;
    }
    template <class T>
    void Show() {
        static_assert(!TakesParams<T>, "Say what the window has to know.");
        Show(GetWindow<T>());
    }
    template <TakesParams T>
    void Show(typename T::Params params) {
        auto& window = GetWindow<T>();
        window.SetParams(std::move(params));
        Show(dynamic_cast<IWindow&>(window));
    }
    template <class T>
    void Hide() {
        Hide(GetWindow<T>());
    }
    virtual void Show(IWindow& window);
    void Hide(IWindow& window);
    void HideAll();

    bool IsShowingWindow() const { return IsShowingWindowExcept({}); }
    bool IsShowingAny() const { return IsShowingWindow(); }
    bool IsShowingWindowExcept(const std::vector<const IWindow*>& exclude) const;

    // Whether the level's own windows keep the game paused when this one's last window closes.
    void SetPrimaryManager(bool isPrimary) { _isPrimaryManager = isPrimary; }

protected:
    Engine::SignalBus& GetSignalBus() const { return _signalBus; }
    // In the order in which they registered.
    const std::vector<IWindow*>& GetWindows() const { return _windowList; }
    const std::vector<IWindow*>& GetOpenedWindows() const { return _openedWindows; }

private:
    [[noreturn]] static void ThrowNotRegistered(std::string_view type);
    bool IsRegistered(const IWindow& window) const;
    bool IsInLevel() const;
    void OnSceneUnloaded();

    Managers::GameManager::GameManager& _gameManager;
    Managers::GameManager::GamePauseManager& _gamePauseManager;
    // In order of opening; one entry for each time a window was shown.
    std::vector<IWindow*> _openedWindows;
    Engine::SignalBus& _signalBus;
    std::vector<IWindow*> _windowList;
    Engine::Lazy<GameWindowManagerMirror> _gameWindows;
    bool _isPrimaryManager = true;
};

}  // namespace Game::UI
