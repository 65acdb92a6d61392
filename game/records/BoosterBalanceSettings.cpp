/*
 * Shows a visitor the balance of one booster, each value under its text name.
 */
#include "game/records/BoosterBalanceSettings.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Managers::BoosterManager {

void BoosterBalanceSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Type", Type)("StartCount", StartCount)("UnlockLevel", UnlockLevel);
}

}  // namespace Game::Managers::BoosterManager
