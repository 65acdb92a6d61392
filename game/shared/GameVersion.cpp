/*
 * Derives the texts and the number of a build from its dotted version string, and gives
 * GameLevelGroup its stored name. The text for released builds is built on the shortened version;
 * the number is summed part by part.
 */
#include "game/shared/GameVersion.h"

#include "engine/fields/FieldVisitor.h"
#include "game/shared/StringExtensions.h"
#include "game/shared/serialization/StoredForm.h"

namespace Game::Managers::VersionManager {

void GameVersion::Fields(Engine::FieldVisitor& visit) {
    visit("Version", Version)("VersionType", VersionType);
}

// Cuts at the last dot, so a version without any dot gives an empty text, and so does TypedVersion
// for Prod.
std::string GameVersion::ShortVersion() const {
    auto lastDot = Version.rfind('.');
    return lastDot == std::string::npos ? std::string() : Version.substr(0, lastDot);
}

std::string GameVersion::TypedVersion() const {
    switch (VersionType) {
        case GameVersionType::QA:
            return Version + "Q";
        case GameVersionType::Stage:
            return Version + "S";
        case GameVersionType::Prod:
            return ShortVersion();
    }
    return Version;
}

// "1.4.2" gives 4200 + 1*1000 + 4*100 + 2*1 = 5602. The weight falls from 1000 to 100 to 1 and
// then stays at 1.
int GameVersion::VersionCode() const {
    constexpr int unreadable = 1000;
    int code = 4200;
    int factor = 1000;
    for (auto part : StringExtensions::Split(Version, '.')) {
        auto number = StringExtensions::ParseInt(part);
        if (!number) return unreadable;
        code += *number * factor;
        factor = factor == 1000 ? 100 : 1;
    }
    return code;
}

}  // namespace Game::Managers::VersionManager

namespace Game::Serialization {

using Managers::VersionManager::GameLevelGroup;

BRENNVALE_STORED_ENUM(GameLevelGroup, "Game.Managers.VersionManager.VersionManagerInstaller+GameLevelGroup");
BRENNVALE_STORABLE(GameLevelGroup);

}  // namespace Game::Serialization
