#pragma once

#include <atomic>
#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <thread>

namespace TestSupport {

// Answers datagrams on this machine, on a port of its own. An answer of nothing is silence.
class UdpResponder final {
public:
    using Handler = std::function<std::optional<std::string>(const std::string& datagram)>;

    explicit UdpResponder(Handler handler);
    UdpResponder(const UdpResponder&) = delete;
    UdpResponder& operator=(const UdpResponder&) = delete;
    ~UdpResponder();

    std::uint16_t Port() const { return _port; }

private:
    void Run();

    Handler _handler;
    int _socket = -1;
    std::uint16_t _port = 0;
    std::atomic<bool> _stopping = false;
    std::thread _thread;
};

}  // namespace TestSupport
