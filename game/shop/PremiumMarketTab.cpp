/*
 * Shows or hides a section together with the back of its tab, then lets Activate, which subclasses
 * may replace, animate the tab itself.
 */
#include "game/shop/PremiumMarketTab.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/Button.h"

namespace Game::UI {
namespace {

constexpr float sinking = 10;
constexpr double sinkSeconds = 0.2;

}  // namespace

BRENNVALE_COMPONENT(PremiumMarketTab, Engine::Component);

void PremiumMarketTab::Fields(Engine::FieldVisitor& visit) {
    visit("Type", _type)("Content", _content)("ActivateBack", _activateBack)("Button", _button);
}

void PremiumMarketTab::Toggle(bool isOpen) {
    _content->SetActive(isOpen);
    _activateBack->SetActive(isOpen);
    Activate(isOpen);
}

void PremiumMarketTab::Activate(bool isOpen) {
    GetTweens().CompleteAll(&GetTransform());
    // The goals are fixed heights, -10 and 0, so repeated calls with the same state don't sink the
    // tab further.
    GetTweens().Play(MoveLocalYTo(GetTransform(), isOpen ? -sinking : 0, sinkSeconds));
}

}  // namespace Game::UI
