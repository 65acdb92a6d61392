/*
 * Ties a menu button to one page. Start gets the page from RegisterTab, a click asks the tabs
 * manager to show it, and Active and Deactive switch the highlight.
 */
#include "game/menu/buttons/UITabButton.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/IGameAnalytics.h"
#include "game/windows/IWindow.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {
namespace {

constexpr double seconds = 0.2;
// An open tab grows by five percent; a closed one returns to 1.
constexpr float activeScale = 1.05f;

}  // namespace

BRENNVALE_COMPONENT(UITabButton, UIButton);

void UITabButton::Fields(Engine::FieldVisitor& visit) {
    visit("Back", _back)("Highlighter", _highlighter);
}

void UITabButton::Start() {
    // Until this is set, GetWindow and OnButtonClick have no page to dereference.
    _targetWindow = &RegisterTab();
    // The page may already be showing when its button starts.
    Highlight(_targetWindow->IsShowing());
}

void UITabButton::Highlight(bool isActive) {
    _highlighter->SetActive(isActive);
    const float scale = isActive ? activeScale : 1;
    _tweens->Play(ScaleYTo(_back->GetTransform(), scale, seconds));
    _tweens->Play(ScaleTo(GetTransform(), scale, seconds));
}

bool UITabButton::IsVisible() const {
    // Asks whether the button can be used, not merely whether it is drawn.
    return Engine::CanvasGroup::IsInteractable(GetObject());
}

void UITabButton::OnButtonClick() {
    if (!_targetWindow->IsShowing()) GetTabsManager().Show(*_targetWindow);
}

void UITabButton::ReportVisit(Managers::GameManager::ETab tab) const {
    // Without analytics the visit is silently dropped.
    if (GetAnalytics()) GetAnalytics()->Report(Systems::AnalyticsSystem::TabVisit{tab});
}

}  // namespace Game::UI
