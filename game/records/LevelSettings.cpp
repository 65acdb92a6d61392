#include "game/records/LevelSettings.h"

#include "engine/assets/AssetType.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_SETTINGS(LevelSettings);

void LevelSettings::Fields(Engine::FieldVisitor& visit) {
    visit("FullTime", FullTime)("GoalDefinitions", GoalDefinitions)("GoldTime", GoldTime)("Level", Level);
    visit("PredictedFailCount", PredictedFailCount)("ResourcesOnStart", ResourcesOnStart);
    visit("VisibleResourceTypes", VisibleResourceTypes)("ComicsName", ComicsName);
    visit.Check(FullTime > 0, "FullTime", "has to be above 0");
    visit.Check(GoldTime >= 0, "GoldTime", "cannot be below 0");
}

}  // namespace Game::Managers::LevelSettingsManager
