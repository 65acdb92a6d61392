/*
 * Opens the home page when the menu starts without one showing, and offers the button as a landing
 * place for rewards.
 */
#include "game/menu/buttons/UIHomeButton.h"

#include "engine/signals/SignalBus.h"
#include "game/menu/buttons/ShakeAtLanding.h"
#include "game/menu/tabs/HomeTabWindow.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {
namespace {

// Above the middle, in pixels.
constexpr float landingHeight = 50;

}  // namespace

BRENNVALE_COMPONENT(UIHomeButton, UITabButton);

void UIHomeButton::Start() {
    // Must come first: it sets the page that OnButtonClick dereferences further down.
    UITabButton::Start();
    GetSignalBus().Fire(Effects::UIDisplayEffectRegisterSignal{*this, Effects::EDisplayElementType::Home});
    // Unless the menu was entered with another page.
    if (!GetTabsManager().IsShowingWindow()) OnButtonClick();
}

IWindow& UIHomeButton::RegisterTab() {
    return GetTabsManager().RegisterTab<HomeTabWindow>(*this);
}

// A button at height 200 is aimed at 250; x and z stay as they are.
Engine::Vec3 UIHomeButton::GetPosition() const {
    return GetTransform().Position() + Engine::Vec3(0, landingHeight, 0);
}

void UIHomeButton::DropEffect() {
    ShakeAtLanding(GetTweens(), GetTransform());
}

}  // namespace Game::UI
