/*
 * Ties both placeholder pages to TabWindow, whose behaviour they keep unchanged.
 */
#include "game/menu/tabs/ComingSoonTabWindows.h"

namespace Game::UI {

BRENNVALE_COMPONENT(ClansTabWindow, TabWindow);
BRENNVALE_COMPONENT(ComingSoonTabWindow, TabWindow);

}  // namespace Game::UI
