/*
 * Shows the page through TabWindow first, then announces Home on the bus from Construct.
 */
#include "game/menu/tabs/HomeTabWindow.h"

#include "game/windows/WindowSignals.h"

namespace Game::UI {

BRENNVALE_COMPONENT(HomeTabWindow, TabWindow);

void HomeTabWindow::Show() {
    TabWindow::Show();
    AnnounceOpened(*_signalBus, ETabType::Home);
}

}  // namespace Game::UI
