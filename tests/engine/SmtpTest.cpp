/*
 * Checks what SendMail gives away to a server that offers no encryption, and which recipients it
 * turns down. The first test runs a small server on a loopback port in a thread of its own, lets
 * SendMail talk to it and fail, then joins the thread and searches the recorded bytes. The second
 * hands over bad recipients with an empty account and expects an exception for each.
 */
#include "engine/net/Smtp.h"

#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include <thread>

using namespace Engine;

namespace {

// A mail server that offers no encryption, for one connection. Keeps all that it is told.
class PlainMailServer final {
public:
    PlainMailServer() {
        _socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        // The port was left at zero, so the system picks a free one and getsockname tells which.
        // Listening starts before the constructor returns, so a client may connect at once.
        socklen_t size = sizeof address;
        ::bind(_socket, reinterpret_cast<sockaddr*>(&address), size);
        ::listen(_socket, 1);
        ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size);
        _port = ntohs(address.sin_port);
        _thread = std::thread([this] { Serve(); });
    }
    ~PlainMailServer() { ::close(_socket); }

    std::uint16_t Port() const { return _port; }
    // Call this once, before the destructor, as a std::thread that is still joinable ends the
    // program. The join also makes it sound to read _heard without a lock.
    const std::string& WaitForEnd() {
        _thread.join();
        return _heard;
    }

private:
    void Serve() {
        const int connection = ::accept(_socket, nullptr, nullptr);
        const std::string answers[] = {"220 hello\r\n", "250-hello\r\n250 AUTH PLAIN LOGIN\r\n",
                                       "250 ok\r\n"};
        for (std::size_t i = 0;; ++i) {
            // The last answer repeats, so a client that went on without encryption would be agreed
            // with and its words recorded.
            const auto& answer = answers[std::min<std::size_t>(i, 2)];
            ::send(connection, answer.data(), answer.size(), MSG_NOSIGNAL);
            char line[1024];
            const ssize_t length = ::recv(connection, line, sizeof line, 0);
            if (length <= 0) break;
            _heard.append(line, static_cast<std::size_t>(length));
        }
        ::close(connection);
    }

    int _socket;
    std::uint16_t _port;
    std::string _heard;
    std::thread _thread;
};

}  // namespace

TEST(SmtpTest, TellsNothingToAServerWithoutEncryption) {
    PlainMailServer server;
    const SmtpAccount account{"127.0.0.1", server.Port(), "chief", "secret"};
    EXPECT_THROW(SendMail({"a@game.example", {"b@game.example"}, "subject", "text"}, account),
                 std::runtime_error);
    const auto& heard = server.WaitForEnd();
    EXPECT_EQ(heard.find("AUTH"), std::string::npos) << heard;
    EXPECT_EQ(heard.find("MAIL"), std::string::npos) << heard;
}

TEST(SmtpTest, RefusesAddressesThatSayMore) {
    for (auto* address : {"", "a@b>\r\nRCPT TO:<c@d", "a b"}) {
        EXPECT_THROW(SendMail({"a@game.example", {address}, "s", "t"}, {}), std::runtime_error);
    }
}
