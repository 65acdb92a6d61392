/*
 * Opens and closes a menu page by switching touches on its canvas group, without moving or
 * deactivating it. Construct adds that group and registers the page, closed, with TabsManager,
 * which later calls Show and Hide. The move into sight is left to TabsController.
 */
#include "game/windows/tabs/TabWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "game/windows/WindowSignals.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {
namespace {

// Until the page has slid into sight.
constexpr double slideSeconds = 0.2;

}  // namespace

BRENNVALE_COMPONENT(TabWindow, Engine::Component);

void TabWindow::Construct(TabsManager& tabsManager, Engine::TweenRunner& tweens) {
    _tweens = &tweens;
    _canvasGroup = &GetObject().Add<Engine::CanvasGroup>();
    // Needs the canvas group from the line before.
    SetOpen(false);
    tabsManager.RegisterWindow(*this);
}

void TabWindow::Fields(Engine::FieldVisitor& visit) {
    visit("Order", _order)("Tab", _tab);
    visit.Check(_order >= 0, "Order", "has to be 0 or more");
}

void TabWindow::SetOpen(bool isOpen) {
    _canvasGroup->SetInteractable(isOpen);
    _canvasGroup->SetBlocksTouches(isOpen);
}

void TabWindow::Show() {
    SetOpen(true);
    _tweens->CompleteAll(_canvasGroup);
}

void TabWindow::Hide() {
    _tweens->CompleteAll(_canvasGroup);
    SetOpen(false);
}

void TabWindow::AnnounceOpened(Engine::SignalBus& signalBus, ETabType type) {
    StartRoutine(Announce(signalBus, type));
}

Engine::Routine TabWindow::Announce(Engine::SignalBus& signalBus, ETabType type) {
    // Counted in real seconds, as WindowManager::Show pauses the game when a page opens.
    co_await Engine::RealSeconds(slideSeconds);
    signalBus.Fire(TabWindowOpenedSignal{type});
}

bool TabWindow::IsShowing() const {
    // The group's flag is the only record of whether the page is open.
    return _canvasGroup->IsInteractable();
}

}  // namespace Game::UI
