/*
 * Builds the query for a time server and reads the seconds since 1900 from its answer, leaving the
 * sending to the caller. LocalTime puts the device's clock on the same scale, so that it can stand
 * in for a server's answer.
 */
#include "game/core/network/NtpTime.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/net/Udp.h"
#include "engine/time/Clock.h"

namespace Game::Managers::NetworkTimeManager {

void NetworkTimeSettings::Fields(Engine::FieldVisitor& visit) {
    visit("NtpServer", NtpServer)("NtpPort", NtpPort);
}

namespace NtpTime {

namespace {

constexpr std::size_t messageLength = 48;
// The offset of the four bytes with the seconds; the four with the fraction follow.
constexpr std::size_t transmitTime = 40;

// The highest byte comes first: 0, 0, 1, 2 give 258. The cast keeps bytes above 127 from being
// widened with their sign.
std::uint32_t ReadNumber(std::string_view bytes, std::size_t at) {
    std::uint32_t number = 0;
    for (char byte : bytes.substr(at, 4)) number = number << 8 | static_cast<unsigned char>(byte);
    return number;
}

}  // namespace

Engine::UdpQuery MakeQuery(const NetworkTimeSettings& settings) {
    // The low three bits are the mode, 3 for a client, and the next three the version: 3 * 8 + 3 =
    // 0x1B.
    constexpr char clientOfVersion3 = 0x1B;
    std::string request(messageLength, '\0');
    request[0] = clientOfVersion3;
    return {.host = settings.NtpServer, .port = settings.NtpPort, .request = std::move(request)};
}

std::optional<double> ReadAnswer(std::string_view answer) {
    constexpr int serverMode = 4;
    // The length is checked first, since the reads below rely on all 48 bytes.
    if (answer.size() < messageLength || (answer[0] & 7) != serverMode) return std::nullopt;
    // A server that refuses has the stratum 0; one that does not know the time, the time 0.
    const std::uint64_t seconds = ReadNumber(answer, transmitTime);
    const std::uint64_t fraction = ReadNumber(answer, transmitTime + 4);
    if (answer[1] == 0 || (seconds == 0 && fraction == 0)) return std::nullopt;

    // The seconds begin anew in 2036; until then their highest bit is set.
    const bool isNextEra = (seconds & 0x80000000) == 0;
    // A count of 100 is thus read as 4294967296 + 100.
    const std::uint64_t allSeconds = seconds + (isNextEra ? std::uint64_t{1} << 32 : 0);
    // The fraction counts in parts of 2^32, so 0x80000000 gives 500 milliseconds. The product
    // needs the 64 bits.
    const std::uint64_t milliseconds = allSeconds * 1000 + (fraction * 1000 >> 32);
    return static_cast<double>(milliseconds) / 1000;
}

double LocalTime(const Engine::Clock& clock) {
    return clock.Utc() + secondsBefore1970;
}

}  // namespace NtpTime
}  // namespace Game::Managers::NetworkTimeManager
