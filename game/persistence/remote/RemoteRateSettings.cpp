/*
 * Converts the rate rule from and to a JSON object, with the trigger as the text of its enum
 * value.
 */
#include "game/persistence/remote/RemoteRateSettings.h"

#include "engine/fields/EnumNames.h"
#include "game/persistence/remote/JsonReading.h"

namespace Game::Managers::RemoteSettingsManager {

using namespace RemoteDocuments;

RemoteRateSettings RemoteRateSettings::FromJson(const Json& root) {
    using Trigger = RateManager::RateSettings::Trigger;
    // Filled by position: trigger, level, version, in the order the struct declares them.
    return {ToEnum<Trigger>(Member(root, "trigger"), LetterCase::Exact), ToInt(Member(root, "level")),
            ToText(Member(root, "_v"))};
}

std::string RemoteRateSettings::ToJson() const {
    return Json{{"level", Level}, {"trigger", Engine::EnumToText(ChestTrigger)}, {"_v", Version}}.dump();
}

}  // namespace Game::Managers::RemoteSettingsManager
