/*
 * Fills the list behind GetTabButtons once, in Awake; until then that list is empty.
 */
#include "game/menu/buttons/DownPanelTabController.h"

#include "engine/scene/Object.h"
#include "game/menu/buttons/UIButton.h"

namespace Game::UI {

BRENNVALE_COMPONENT(DownPanelTabController, Engine::Component);

void DownPanelTabController::Awake() {
    _tabButtons = GetObject().FindAll<UIButton>(true);
}

}  // namespace Game::UI
