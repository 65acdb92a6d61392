/*
 * Hands the level count and the pack length to a field visitor by name.
 */
#include "game/records/LevelList.h"

#include "engine/fields/AssetType.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_SETTINGS(LevelList);

void LevelList::Fields(Engine::FieldVisitor& visit) {
    visit("Count", Count)("LengthPack", LengthPack);
}

}  // namespace Game::Managers::LevelSettingsManager
