#pragma once

#include <vector>

#include "game/records/ETab.h"
#include "game/shared/InputSignals.h"
#include "game/windows/WindowManager.h"
#include "game/windows/tabs/ITab.h"

namespace Game::UI {

class TabWindow;
class TabsController;

// Opens the menu's pages, one at a time: the strip slides there, and the buttons below show which it is. A
// swipe leads to the next page.
class TabsManager final : public WindowManager {
public:
    TabsManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                Managers::GameManager::GamePauseManager& gamePauseManager,
                Engine::Lazy<GameWindowManagerMirror> gameWindows, TabsController& tabsController);
    // Opens the page with which the menu was entered, unless that is the first one.
    void Initialize() override;

    // From now on `tab` shows whether the page of type T is open. Answers that page.
    template <class T>
    IWindow& RegisterTab(ITab& tab) {
        auto& window = GetWindow<T>();
        _tabs.push_back(&tab);
        return window;
    }

    using WindowManager::Show;
    void Show(IWindow& window) override;
    // Nothing happens where there is no such page.
    void ShowTab(Managers::GameManager::ETab tab);

private:
    void OnSwipe(const Managers::InputManager::InputSwipeSignal& signal);
    template <class Condition>
    TabWindow* FindTab(const Condition& condition) const;

    Managers::GameManager::GameManager& _gameManager;
    TabsController& _tabsController;
    std::vector<ITab*> _tabs;
};

}  // namespace Game::UI
