#include "game/records/LevelList.h"

#include "engine/assets/AssetType.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_SETTINGS(LevelList);

void LevelList::Fields(Engine::FieldVisitor& visit) {
    visit("Count", Count);
}

}  // namespace Game::Managers::LevelSettingsManager
