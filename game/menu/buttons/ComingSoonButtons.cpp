/*
 * Binds two tab buttons to their pages. UITabButton::Start calls RegisterTab to pick the page; a
 * click opens it first and then reports the visit, even when the page was already showing.
 */
#include "game/menu/buttons/ComingSoonButtons.h"

#include "game/menu/tabs/ComingSoonTabWindows.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(UIClansButton, UITabButton);
BRENNVALE_COMPONENT(UICupButton, UITabButton);

IWindow& UIClansButton::RegisterTab() {
    return GetTabsManager().RegisterTab<ClansTabWindow>(*this);
}

void UIClansButton::OnButtonClick() {
    UITabButton::OnButtonClick();
    ReportVisit(Managers::GameManager::ETab::Teams);
}

IWindow& UICupButton::RegisterTab() {
    return GetTabsManager().RegisterTab<ComingSoonTabWindow>(*this);
}

void UICupButton::OnButtonClick() {
    UITabButton::OnButtonClick();
    ReportVisit(Managers::GameManager::ETab::Leaders);
}

}  // namespace Game::UI
