#pragma once

#include <string>
#include <utility>

#include "engine/Forward.h"

namespace Game::Managers::VersionManager {

enum class GameVersionType : int { QA = 0, Prod = 1, Stage = 2 };

// The player's cohort: it chooses scene variants, settings and the patches from the pack server.
enum class GameLevelGroup : int { A = 0, B = 1, C = 2 };

// Picks a group's variant of something.
template <class T>
T GetLevelGroupValue(GameLevelGroup group, T a, T b, T c) {
    if (group == GameLevelGroup::A) return std::move(a);
    return group == GameLevelGroup::B ? std::move(b) : std::move(c);
}

// What the running build calls itself. Fixed for the run.
struct GameVersion {
    // Dotted, in three parts: "1.4.2".
    std::string Version;
    GameVersionType VersionType = GameVersionType::QA;

    void Fields(Engine::FieldVisitor& visit);

    // Without the last part: "1.4".
    std::string ShortVersion() const;
    // As players and testers read it.
    std::string TypedVersion() const;
    // One growing number, for stores and the analytics; 1000 if a part is no number.
    int VersionCode() const;
};

}  // namespace Game::Managers::VersionManager
