#pragma once

#include <span>
#include <string>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::VersionManager {

enum class GameVersionType : int { QA = 0, Prod = 1, Stage = 2 };

// The player's cohort: it chooses scene variants, settings and the patches from the pack server.
enum class GameLevelGroup : int { A = 0, B = 1, C = 2 };

inline constexpr Engine::EnumName<GameLevelGroup> gameLevelGroupNames[] = {
    {GameLevelGroup::A, "A"}, {GameLevelGroup::B, "B"}, {GameLevelGroup::C, "C"}};
constexpr std::span<const Engine::EnumName<GameLevelGroup>> NamesOf(GameLevelGroup) {
    return gameLevelGroupNames;
}

// What the running build calls itself. Fixed for the run.
struct GameVersion {
    std::string Version;
    GameVersionType VersionType = GameVersionType::QA;
};

}  // namespace Game::Managers::VersionManager
