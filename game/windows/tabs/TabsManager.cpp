/*
 * Makes the general window manager show one menu page at a time. Show marks the matching button,
 * closes whatever is open, sends the strip to the page and only then opens it through the base
 * class. The start page, ShowTab and swipes all go through that same path, after FindTab has
 * picked an active page.
 */
#include "game/windows/tabs/TabsManager.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GameStateEntity.h"
#include "game/core/flow/MenuStateArguments.h"
#include "game/windows/tabs/TabWindow.h"
#include "game/windows/tabs/TabsController.h"

namespace Game::UI {

using Managers::GameManager::ETab;
using Managers::InputManager::ESwipe;
using Managers::InputManager::InputSwipeSignal;

TabsManager::TabsManager(Engine::SignalBus& signalBus, Managers::GameManager::GameManager& gameManager,
                         Managers::GameManager::GamePauseManager& gamePauseManager,
                         Engine::Lazy<GameWindowManagerMirror> gameWindows, TabsController& tabsController)
    : WindowManager(signalBus, gameManager, gamePauseManager, gameWindows),
      _gameManager(gameManager),
      _tabsController(tabsController) {
    // The base class then no longer asks for the level's windows in Hide.
    SetPrimaryManager(false);
}

void TabsManager::Initialize() {
    WindowManager::Initialize();
    GetSignalBus().Subscribe<InputSwipeSignal>(this, &TabsManager::OnSwipe);
    auto* menu = dynamic_cast<Managers::GameManager::IMenuState*>(_gameManager.GetCurrentStateEntity());
    if (menu && menu->GetArguments().Tab != ETab::Home) ShowTab(menu->GetArguments().Tab);
}

void TabsManager::ShowTab(ETab tab) {
    if (auto* found = FindTab([&](auto& other) { return other.GetTab() == tab; })) Show(*found);
}

void TabsManager::Show(IWindow& window) {
    // Hide strikes its window from the opened list, so the loop below ends. A page that is already
    // open is closed there too and opened afresh.
    for (auto* tab : _tabs) &tab->GetWindow() == &window ? tab->Active() : tab->Deactive();
    while (!GetOpenedWindows().empty()) Hide(*GetOpenedWindows().front());
    auto* tab = dynamic_cast<TabWindow*>(&window);
    // A window that is not a page sends the strip to order 0.
    _tabsController.SetTargetTab(tab ? tab->GetOrder() : 0);
    WindowManager::Show(window);
}

void TabsManager::OnSwipe(const InputSwipeSignal& signal) {
    // Without the buttons nobody would find the way back.
    const bool canReturn = std::ranges::any_of(_tabs, [](auto* tab) { return tab->IsVisible(); });
    if (GetOpenedWindows().empty() || !canReturn) return;
    auto* current = dynamic_cast<TabWindow*>(GetOpenedWindows().front());
    if (!current) return;
    // From order 1 a left swipe leads to 2 and any other to 0. Where no active page has the target
    // order, as past either end, the current one stays open.
    const int target = current->GetOrder() + (signal.Swipe == ESwipe::Left ? 1 : -1);
    if (auto* tab = FindTab([&](auto& t) { return t.GetOrder() == target; })) Show(*tab);
}

// Among those that are there.
template <class Condition>
TabWindow* TabsManager::FindTab(const Condition& condition) const {
    for (auto* window : GetWindows()) {
        auto* tab = dynamic_cast<TabWindow*>(window);
        // Pages may share an order, so the active one has to be picked.
        if (tab && tab->GetObject().IsActiveSelf() && condition(*tab)) return tab;
    }
    return nullptr;
}

}  // namespace Game::UI
