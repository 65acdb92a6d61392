/*
 * Gives a length of energy as text, in days above 24 hours and in hours up to that.
 */
#include "game/shop/ProductTexts.h"

#include "game/core/localization/LocalizationSystem.h"

namespace Game::UI::ProductTexts {

std::string EnergyHours(const Systems::LocalizationSystem& texts, int hours) {
    // 48 gives 2 days and 36 gives 1; 24 stays in hours.
    if (hours > 24) return texts._("ui.market.sale.countdown.days"_text, {std::to_string(hours / 24)});
    return texts._("ui.market.sale.countdown.hours"_text, {std::to_string(hours)});
}

}  // namespace Game::UI::ProductTexts
