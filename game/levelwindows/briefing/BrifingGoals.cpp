/*
 * Spreads the level's goals over a fixed row of icons and hides the places left over.
 */
#include "game/levelwindows/briefing/BrifingGoals.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/UiImage.h"
#include "game/level/IGoal.h"
#include "game/level/IUIIconLocator.h"

namespace Game::UI {

BRENNVALE_COMPONENT(BrifingGoals, Engine::Component);

void BrifingGoals::Fields(Engine::FieldVisitor& visit) {
    visit("Icons", _icons);
}

void BrifingGoals::SetNewGoals(const std::vector<Managers::GoalManager::IGoal*>& goals) {
    // With 4 icons and 2 goals, two places show and two are hidden; goals beyond the last icon are
    // not drawn.
    for (std::size_t i = 0; i < _icons.size(); ++i) {
        auto& icon = *_icons[i];
        // The parent is switched, so the whole place goes and not just the picture.
        icon.GetObject().Parent()->SetActive(i < goals.size());
        if (i >= goals.size()) continue;
        _iconLocator->GetGoalIconAsync(*goals[i], GetLifetime().GetToken(),
                                       [&icon](auto sprite) { icon.SetSprite(std::move(sprite)); });
    }
}

}  // namespace Game::UI
