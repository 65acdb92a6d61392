#pragma once

#include <array>
#include <string>
#include <string_view>

namespace Game::Managers::VersionManager {

enum class GameVersionType : int { QA = 0, Prod = 1, Stage = 2 };

// The player's cohort: it chooses scene variants, settings and the patches from the pack server.
enum class GameLevelGroup : int { A = 0, B = 1, C = 2 };

constexpr std::array<std::string_view, 3> NamesOf(GameLevelGroup) {
    return {"A", "B", "C"};
}

// What the running build calls itself. Fixed for the run.
struct GameVersion {
    std::string Version;
    GameVersionType VersionType = GameVersionType::QA;
};

}  // namespace Game::Managers::VersionManager
