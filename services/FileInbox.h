#pragma once

#include <filesystem>
#include <functional>

#include "engine/async/Routine.h"

namespace Services {

// How the world outside reaches a stand-in: whatever is put into the file is handed over within a second, and
// the file goes.
Engine::Routine WatchInbox(std::filesystem::path file, std::function<void(const std::string& text)> onText);

}  // namespace Services
