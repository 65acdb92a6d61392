/*
 * Shows a visitor the balance of one map object state, field by field, each under its text name.
 */
#include "game/records/BalanceSettings.h"

#include "engine/fields/AssetType.h"
#include "engine/fields/FieldVisitor.h"

namespace Game::Entities {

void BalanceSettings::Fields(Engine::FieldVisitor& visit) {
    // A new field needs its own link in this chain, or the visitor never meets it.
    visit("Cost", Cost)("FloatParam0", FloatParam0)("Give", Give)("InteractionTime", InteractionTime)(
        "InteractionType", InteractionType)("WorkerCount", WorkerCount)("WorkerType", WorkerType)(
        "HandleType", HandleType);
}
BRENNVALE_SETTINGS(BalanceSettings);

}  // namespace Game::Entities
