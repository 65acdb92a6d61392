/*
 * Shows a visitor the balance of one bonus; a field not named here stays unknown to it.
 */
#include "game/records/BonusBalanceSettings.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Managers::BonusManager {

void BonusBalanceSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Type", Type)("StartCount", StartCount)("UnlockLevel", UnlockLevel)("Multiplier", Multiplier);
}

}  // namespace Game::Managers::BonusManager
