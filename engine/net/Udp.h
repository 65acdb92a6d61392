#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

namespace Engine {

struct UdpQuery {
    std::string host;
    std::uint16_t port = 0;
    std::string request;
    std::size_t longestAnswer = 1500;
    double connectSeconds = 3;  // for the name lookup and the connect together
    double sendSeconds = 1;
    double receiveSeconds = 1;
};

// One datagram out and one back (IPv4), on a worker thread. The main thread asks once a frame whether it is
// over, which it is at the latest when the query's times have passed. Dropping the exchange early is safe.
class UdpExchange final {
public:
    explicit UdpExchange(UdpQuery query);

    bool IsDone() const;
    // The datagram that came back; nothing while under way and after a failure.
    std::optional<std::string> Answer() const;

private:
    struct State;
    std::shared_ptr<State> _state;
};

}  // namespace Engine
