#pragma once

#include <filesystem>
#include <string>

namespace Engine {

// A new random identifier: 32 lower-case hexadecimal digits in groups of 8-4-4-4-12.
std::string NewGuid();

// The text by which this installation is known, the same in every run: made once and kept in the persistent
// folder. If it cannot be kept, it holds for this run only.
std::string DeviceIdentifier(const std::filesystem::path& persistentData);

}  // namespace Engine
