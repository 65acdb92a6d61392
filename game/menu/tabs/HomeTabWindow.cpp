#include "game/menu/tabs/HomeTabWindow.h"

#include "engine/signals/SignalBus.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {
namespace {

// Until the page has slid into sight.
constexpr double slideSeconds = 0.2;

}  // namespace

BRENNVALE_COMPONENT(HomeTabWindow, TabWindow);

void HomeTabWindow::Show() {
    TabWindow::Show();
    StartRoutine(TellOpened());
}

Engine::Routine HomeTabWindow::TellOpened() {
    co_await Engine::RealSeconds(slideSeconds);
    _signalBus->Fire(TabWindowOpenedSignal{ETabType::Home});
}

}  // namespace Game::UI
