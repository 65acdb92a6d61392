/*
 * Spends a selected booster and then clears the selection, so applying it again without a new
 * selection spends nothing.
 */
#include "game/rules/boosters/Booster.h"

#include "engine/fields/EnumNames.h"

namespace Game::Managers::BoosterManager {

void Booster::Apply() {
    if (!_isSelected) return;
    _spend(_settings->Type);
    _isSelected = false;
}

std::string Booster::GetBoosterIcon() const {
    return std::string(Engine::EnumToText(_settings->Type));
}

}  // namespace Game::Managers::BoosterManager
