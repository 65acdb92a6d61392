/*
 * Fades the tab's back between full white and a grey of 0.78, where the base class would move the
 * tab.
 */
#include "game/shop/PremiumMarketGameTab.h"

#include "engine/scene/Object.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"

namespace Game::UI {
namespace {

constexpr double lightSeconds = 0.2;
constexpr Engine::Color lit{1, 1, 1, 1};
constexpr Engine::Color dim{0.78f, 0.78f, 0.78f, 1};

}  // namespace

BRENNVALE_COMPONENT(PremiumMarketGameTab, PremiumMarketTab);

void PremiumMarketGameTab::Activate(bool isOpen) {
    auto& back = *GetActivateBack().Find<Engine::UiImage>();
    // A fade still running is finished first, or two would set the same colour.
    GetTweens().CompleteAll(&back);
    GetTweens().Play(ColorTo(back, isOpen ? lit : dim, lightSeconds));
}

}  // namespace Game::UI
