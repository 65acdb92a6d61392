/*
 * Answers UDP datagrams on the loopback address from a thread of its own. The constructor binds
 * the socket and starts the thread, which passes each datagram to the handler and returns its
 * answer to the sender, until the destructor stops it.
 */
#include "tests/support/UdpResponder.h"

#include <arpa/inet.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <stdexcept>
#include <utility>

namespace TestSupport {

UdpResponder::UdpResponder(Handler handler) : _handler(std::move(handler)) {
    _socket = ::socket(AF_INET, SOCK_DGRAM | SOCK_CLOEXEC, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    // The port in `address` is 0, so the system picks a free one and getsockname tells which.
    if (::bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 ||
        ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size) != 0) {
        throw std::runtime_error("no port for the UDP responder");
    }
    _port = ntohs(address.sin_port);
    // The thread starts last, because Run uses the socket and the handler at once.
    _thread = std::thread([this] { Run(); });
}

UdpResponder::~UdpResponder() {
    _stopping = true;
    // The socket may be closed only after Run has ended, which can take one poll of 10 ms, or
    // longer if the handler is busy.
    _thread.join();
    ::close(_socket);
}

void UdpResponder::Run() {
    while (!_stopping) {
        pollfd readable{_socket, POLLIN, 0};
        if (::poll(&readable, 1, 10) <= 0) continue;
        sockaddr_in sender{};
        socklen_t size = sizeof sender;
        // No UDP datagram over IPv4 is larger than this, so none is cut short.
        std::string datagram(65536, '\0');
        const ssize_t length = ::recvfrom(_socket, datagram.data(), datagram.size(), 0,
                                          reinterpret_cast<sockaddr*>(&sender), &size);
        if (length < 0) continue;
        datagram.resize(static_cast<std::size_t>(length));
        const auto answer = _handler(datagram);
        if (answer) {
            ::sendto(_socket, answer->data(), answer->size(), 0, reinterpret_cast<sockaddr*>(&sender), size);
        }
    }
}

}  // namespace TestSupport
