/*
 * Sends one datagram and waits for one reply on a detached thread, while the owner polls without
 * blocking. Both sides share a State and meet in its atomic `phase`, which goes from Connecting
 * through Exchanging to Done, or straight to Done. The worker looks up the host, connects, sends
 * and receives. Once it runs, the polling side can only end the Connecting phase, when the time
 * for that is up.
 */
#include "engine/net/Udp.h"

#include <netdb.h>
#include <sys/socket.h>
#include <sys/time.h>
#include <unistd.h>

#include <atomic>
#include <chrono>
#include <cmath>
#include <system_error>
#include <thread>
#include <utility>

#include "engine/base/Log.h"

namespace Engine {
namespace {

using SteadyTime = std::chrono::steady_clock::time_point;

class Socket final {
public:
    Socket() : _descriptor(::socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0)) {}
    Socket(const Socket&) = delete;
    Socket& operator=(const Socket&) = delete;
    ~Socket() {
        if (_descriptor >= 0) ::close(_descriptor);
    }

    // For UDP this sends nothing. It fixes the peer, so Send needs no address and Receive gets
    // datagrams from that peer alone.
    bool Connect(const addrinfo& address) {
        return _descriptor >= 0 && ::connect(_descriptor, address.ai_addr, address.ai_addrlen) == 0;
    }
    void SetTimeout(int which, double seconds) {
        // 1.5 seconds become 1 second and 500000 microseconds. Zero in both means no limit to the
        // system.
        timeval time{};
        time.tv_sec = static_cast<time_t>(seconds);
        time.tv_usec = static_cast<suseconds_t>((seconds - std::floor(seconds)) * 1'000'000);
        ::setsockopt(_descriptor, SOL_SOCKET, which, &time, sizeof time);
    }
    bool Send(const std::string& datagram) {
        return ::send(_descriptor, datagram.data(), datagram.size(), 0) ==
               static_cast<ssize_t>(datagram.size());
    }
    std::optional<std::string> Receive(std::size_t longest) {
        std::string datagram(longest, '\0');
        const ssize_t length = ::recv(_descriptor, datagram.data(), datagram.size(), 0);
        // A timeout ends here as well. A datagram of length 0 is still an answer, an empty one.
        if (length < 0) return std::nullopt;
        datagram.resize(static_cast<std::size_t>(length));
        return datagram;
    }

private:
    int _descriptor;
};

}  // namespace

// Shared with the worker, which may outlive the exchange: a name lookup cannot be broken off.
struct UdpExchange::State {
    enum class Phase { Connecting, Exchanging, Done };

    UdpQuery query;
    SteadyTime connectEnd;
    std::atomic<Phase> phase = Phase::Connecting;
    std::optional<std::string> answer;  // the worker's until `phase` is Done

    void Run() {
        Socket socket;
        // If the clock has already set Done, `answer` must stay untouched, because the other side
        // may be reading it.
        if (!Connect(socket)) return;
        socket.SetTimeout(SO_SNDTIMEO, query.sendSeconds);
        socket.SetTimeout(SO_RCVTIMEO, query.receiveSeconds);
        if (socket.Send(query.request)) answer = socket.Receive(query.longestAnswer);
        // Comes last, because others may read `answer` as soon as they see Done.
        phase = Phase::Done;
    }

    bool Connect(Socket& socket) {
        addrinfo wanted{};
        wanted.ai_family = AF_INET;
        wanted.ai_socktype = SOCK_DGRAM;
        addrinfo* found = nullptr;
        const int error =
            ::getaddrinfo(query.host.c_str(), std::to_string(query.port).c_str(), &wanted, &found);
        const bool isConnected = error == 0 && socket.Connect(*found);
        if (error == 0) ::freeaddrinfo(found);
        // Leave has to run after a failure too, or the phase would stay Connecting until the time
        // is up. If the clock came first, Leave answers false and the worker stops even when
        // connected.
        return Leave(isConnected ? Phase::Exchanging : Phase::Done) && isConnected;
    }

    // Whoever ends the connecting first, the worker or the clock, decides how it went.
    bool Leave(Phase next) {
        Phase connecting = Phase::Connecting;
        return phase.compare_exchange_strong(connecting, next);
    }
};

UdpExchange::UdpExchange(UdpQuery query) : _state(std::make_shared<State>()) {
    const std::chrono::duration<double> connectTime(query.connectSeconds);
    _state->connectEnd = std::chrono::steady_clock::now() +
                         std::chrono::duration_cast<std::chrono::steady_clock::duration>(connectTime);
    // Has to be in place before the thread starts, as the worker reads it without a lock.
    _state->query = std::move(query);
    try {
        // The copied pointer keeps the State alive for the worker when the exchange is dropped.
        std::thread([state = _state] { state->Run(); }).detach();
    } catch (const std::system_error& problem) {
        Log::Error("No thread for a UDP query: {}", problem.what());
        _state->phase = State::Phase::Done;
    }
}

bool UdpExchange::IsDone() const {
    if (std::chrono::steady_clock::now() >= _state->connectEnd) _state->Leave(State::Phase::Done);
    return _state->phase == State::Phase::Done;
}

std::optional<std::string> UdpExchange::Answer() const {
    return IsDone() ? _state->answer : std::nullopt;
}

}  // namespace Engine
