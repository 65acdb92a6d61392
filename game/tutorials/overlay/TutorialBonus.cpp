/*
 * Introduces the bonus that is unlocked at the level being played. Offer looks for it, gives some
 * for free if the player has none, and activates its slot in the display. It also remembers the
 * bonus, and IsOffered and GetSlot answer from that, so they say no or null until Offer has found
 * one.
 */
#include "game/tutorials/overlay/TutorialBonus.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/records/EBuyItemReason.h"
#include "game/rules/bonuses/BonusManager.h"

namespace Game::UI {

using namespace Systems::AnalyticsSystem;
using Managers::BonusManager::BonusType;

BRENNVALE_COMPONENT(TutorialBonus, Engine::Component);

namespace {
constexpr int freeCount = 3;
}

void TopUpBonus(Managers::BonusManager::BonusManager& bonusManager, BonusType type, int count,
                IGameAnalyticsGroup* analytics) {
    // Fills up to `count` instead of adding it: with 3 wanted and 1 owned, 2 are given. Whoever
    // has 3 or more keeps them, and nothing is reported.
    const int missing = count - bonusManager.GetBonus(type).Settings().CountBonus;
    if (missing <= 0) return;
    bonusManager.IncreaseBonusCount(type, missing);
    // Of the bonuses only the hammer is an item.
    if (analytics && type == BonusType::MultifunctionalHammer)
        analytics->Report(ItemForFree{EAnalyticsItemType::Hammer, missing, EBuyItemReason::Tutorial});
}

void TutorialBonus::Construct(Managers::BonusManager::BonusManager& bonusManager,
                              const Managers::LevelSettingsManager::PlayedLevel& level,
                              UIBonusDisplay& bonusDisplay, IGameAnalyticsGroup* analytics) {
    _bonusManager = &bonusManager;
    _level = &level;
    _bonusDisplay = &bonusDisplay;
    _analytics = analytics;
}

bool TutorialBonus::Offer() {
    const auto bonuses = _bonusManager->GetBonuses();
    const auto unlocked = std::ranges::find_if(
        bonuses, [this](auto* bonus) { return bonus->BalanceSettings().UnlockLevel == _level->Index; });
    // Set to null if nothing unlocks here, so that a bonus from an earlier call is not taken for
    // the current one.
    _bonus = unlocked == bonuses.end() ? nullptr : *unlocked;
    if (!_bonus) return false;
    const auto type = _bonus->Settings().Type;
    // Only an empty stock is filled: a player with 1 left keeps 1, although TopUpBonus would raise
    // it to 3.
    if (_bonus->Settings().CountBonus == 0) TopUpBonus(*_bonusManager, type, freeCount, _analytics);
    _bonusDisplay->ActivateBonusSlot(type);
    return true;
}

bool TutorialBonus::IsOffered(BonusType type) const {
    return _bonus && _bonus->Settings().Type == type;
}

const Engine::Object* TutorialBonus::GetSlot() const {
    // Null both before a successful Offer and when the display has no slot for the type, so
    // callers must test the result.
    auto* slot = _bonus ? _bonusDisplay->GetBonusSlot(_bonus->Settings().Type) : nullptr;
    return slot ? &slot->GetObject() : nullptr;
}

}  // namespace Game::UI
