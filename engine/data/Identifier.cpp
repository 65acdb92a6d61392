#include "engine/data/Identifier.h"

#include <fmt/format.h>

#include <algorithm>
#include <cctype>
#include <cstdint>
#include <random>

#include "engine/data/Files.h"

namespace Engine {
namespace {

bool IsGuid(std::string_view text) {
    if (text.size() != 36) return false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const bool isHyphen = i == 8 || i == 13 || i == 18 || i == 23;
        if (isHyphen ? text[i] != '-' : !std::isxdigit(static_cast<unsigned char>(text[i]))) return false;
    }
    return true;
}

}  // namespace

std::string NewGuid() {
    std::random_device random;
    const auto word = [&] { return static_cast<std::uint32_t>(random()); };
    // The fixed bits say "version 4, random".
    const std::uint32_t middle = (word() & 0xffff0fffu) | 0x4000u;
    const std::uint32_t next = (word() & 0x3fffffffu) | 0x80000000u;
    return fmt::format("{:08x}-{:04x}-{:04x}-{:04x}-{:04x}{:08x}", word(), middle >> 16, middle & 0xffff,
                       next >> 16, next & 0xffff, word());
}

std::string DeviceIdentifier(const std::filesystem::path& persistentData) {
    const auto file = persistentData / "device_id";
    if (auto kept = Files::Read(file); kept && IsGuid(*kept)) return *kept;
    std::string made = NewGuid();
    Files::Write(file, made);
    return made;
}

}  // namespace Engine
