/*
 * Judges the way out by the system's list of network interfaces, keeping the best kind found. The
 * monitor repeats the look at most once a second and answers from memory in between, unless an
 * override is set.
 */
#include "engine/net/Reachability.h"

#include <ifaddrs.h>
#include <net/if.h>
#include <netinet/in.h>

#include <algorithm>
#include <string_view>

namespace Engine {
namespace {

bool HasWayOut(const ifaddrs& interface) {
    constexpr unsigned isWorking = IFF_UP | IFF_RUNNING;
    // An interface may be listed without an address.
    if (!interface.ifa_addr || (interface.ifa_flags & IFF_LOOPBACK)) return false;
    if ((interface.ifa_flags & isWorking) != isWorking) return false;
    if (interface.ifa_addr->sa_family == AF_INET) return true;
    if (interface.ifa_addr->sa_family != AF_INET6) return false;
    // Every interface gives itself a link-local address; it leads nowhere.
    const auto& address = reinterpret_cast<const sockaddr_in6*>(interface.ifa_addr)->sin6_addr;
    return !IN6_IS_ADDR_LINKLOCAL(&address);
}

// Goes by the usual beginnings of interface names for mobile data; any other name counts as a
// local network.
bool IsCarrier(std::string_view name) {
    constexpr std::string_view prefixes[] = {"rmnet", "ccmni", "pdp_ip", "wwan", "wwp", "ppp"};
    return std::any_of(std::begin(prefixes), std::end(prefixes),
                       [&](std::string_view prefix) { return name.starts_with(prefix); });
}

Reachability Look() {
    ifaddrs* interfaces = nullptr;
    if (::getifaddrs(&interfaces) != 0) return Reachability::None;
    auto best = Reachability::None;
    for (const ifaddrs* each = interfaces; each; each = each->ifa_next) {
        if (!HasWayOut(*each)) continue;
        // Relies on the order of the enum: None, Carrier, LocalArea. With both kinds up, LocalArea
        // wins.
        best = std::max(best, IsCarrier(each->ifa_name) ? Reachability::Carrier : Reachability::LocalArea);
    }
    ::freeifaddrs(interfaces);
    return best;
}

}  // namespace

Reachability ReachabilityMonitor::Get() {
    if (_override) return *_override;
    const auto now = std::chrono::steady_clock::now();
    // The first call always looks, as `_nextLook` starts at the clock's epoch.
    if (now >= _nextLook) {
        _lastSeen = Look();
        _nextLook = now + std::chrono::seconds(1);
    }
    return _lastSeen;
}

}  // namespace Engine
