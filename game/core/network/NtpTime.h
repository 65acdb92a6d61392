#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/Forward.h"

namespace Engine {
struct UdpQuery;
}

namespace Game::Managers::NetworkTimeManager {

struct NetworkTimeSettings {
    std::string NtpServer = "pool.ntp.org";
    std::uint16_t NtpPort = 123;

    void Fields(Engine::FieldVisitor& visit);
};

// The simple network time protocol. Times are seconds since 1900-01-01 UTC.
namespace NtpTime {

// Between the years 1900 and 1970.
inline constexpr double secondsBefore1970 = 2'208'988'800;

Engine::UdpQuery MakeQuery(const NetworkTimeSettings& settings);

// The time that a server's answer tells; nothing if it is no answer of a server that knows the time.
std::optional<double> ReadAnswer(std::string_view answer);

// By the device's clock.
double LocalTime(const Engine::Clock& clock);

}  // namespace NtpTime
}  // namespace Game::Managers::NetworkTimeManager
