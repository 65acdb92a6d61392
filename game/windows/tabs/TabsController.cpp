/*
 * Lines up the menu's pages by their order and slides the whole strip so that the wanted one is in
 * sight. Initialize sorts the pages and measures the step between them; before that the step is 0
 * and no slide would lead anywhere. After a resize or a return to the app, the strip aims at the
 * current page once more.
 */
#include "game/windows/tabs/TabsController.h"

#include <algorithm>

#include "engine/render/Screen.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/LayoutGroup.h"
#include "game/shared/GameSignals.h"
#include "game/windows/tabs/TabWindow.h"
#include "game/windows/tabs/UISubCanvas.h"

namespace Game::UI {
namespace {

constexpr double pagesSlideSeconds = 0.2;
// Until the canvas has its new size.
constexpr double settleSeconds = 0.15;

}  // namespace

BRENNVALE_COMPONENT(TabsController, Engine::Component);

void TabsController::Construct(Engine::SignalBus& signalBus, const UISubCanvas& canvas,
                               const Engine::Screen& screen, Engine::TweenRunner& tweens) {
    _signalBus = &signalBus;
    _canvas = &canvas;
    _screen = &screen;
    _tweens = &tweens;
}

void TabsController::Initialize() {
    using namespace Managers::GameManager;
    SortTabs();
    FitToScreen();
    _signalBus->Subscribe<ResizeScreenSignal>(this, &TabsController::OnResizeScreen);
    _signalBus->Subscribe<ApplicationPauseSignal>(this, &TabsController::OnApplicationPause);
}

// Inactive ones too: the layout leaves them out until they come into sight.
void TabsController::SortTabs() {
    // Each page in turn becomes the last sibling, so they end up in ascending order. Pages with
    // the same order keep the sequence in which they were found.
    auto tabs = GetObject().FindAll<TabWindow>(true);
    std::ranges::stable_sort(tabs, {}, &TabWindow::GetOrder);
    for (auto* tab : tabs) tab->GetObject().SetAsLastSibling();
}

void TabsController::FitToScreen() {
    _stepOnX = static_cast<int>(_screen->size.x);
    GetObject().Find<Engine::GridLayout>()->SetCellSize(_canvas->GetCanvasSize());
}

void TabsController::SetTargetTab(int order) {
    _currentTab = order;
    _tweens->CompleteAll(&GetTransform());
    // With a step of 1080, index 0 gives x = 540 and index 2 gives 540 - 2160 = -1620.
    const int x = _stepOnX / 2 - _stepOnX * GetIndex(order);
    _tweens->Play(MoveXTo(GetTransform(), static_cast<float>(x), pagesSlideSeconds));
}

// Pages that are not there take no room.
int TabsController::GetIndex(int order) const {
    const auto tabs = GetObject().FindAll<TabWindow>(false);
    // If the active pages have orders 0, 2 and 3, order 3 gets index 2.
    return static_cast<int>(std::ranges::count_if(tabs, [&](auto* tab) { return tab->GetOrder() < order; }));
}

void TabsController::OnResizeScreen() {
    FitToScreen();
    StartRoutine(AimAgain());
}

void TabsController::OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal) {
    // A false flag means that the app is back; going into the pause needs no slide.
    if (!signal.Flag) StartRoutine(AimAgain());
}

Engine::Routine TabsController::AimAgain() {
    co_await Engine::RealSeconds(settleSeconds);
    SetTargetTab(_currentTab);
}

}  // namespace Game::UI
