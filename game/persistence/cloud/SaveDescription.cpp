/*
 * Builds the description and played time of a save from the clock's current UTC time.
 */
#include "game/persistence/cloud/SaveDescription.h"

#include <fmt/chrono.h>

#include "engine/time/Clock.h"
#include "game/shared/DateTime.h"

namespace Game::Managers::SaveManager {

Services::SavedGameUpdate DescribeSave(const Engine::Clock& clock) {
    // Seconds become whole milliseconds: 1.5 gives 1500, and the text shows the floored second,
    // 01/01/1970 00:00:01.
    const auto now = std::chrono::sys_time<std::chrono::milliseconds>(
        std::chrono::milliseconds(static_cast<std::int64_t>(clock.Utc() * 1000)));
    const auto seconds = std::chrono::floor<std::chrono::seconds>(now);
    return {fmt::format("Saved game at {:%m/%d/%Y %H:%M:%S}", seconds),
            std::chrono::duration_cast<std::chrono::milliseconds>(now - minDateTime)};
}

}  // namespace Game::Managers::SaveManager
