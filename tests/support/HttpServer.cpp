/*
 * Answers HTTP requests on the loopback address, from handlers or a folder, and can delay, slice
 * or cut off a response. One thread accepts connections and starts another for each, which reads a
 * request, looks up the answer and sends it. Handlers, folder and recorded requests are shared
 * with the test under one mutex. The waiting loops watch `_stopping`, so that the destructor can
 * join the threads.
 */
#include "tests/support/HttpServer.h"

#include <arpa/inet.h>
#include <poll.h>
#include <strings.h>
#include <sys/socket.h>
#include <unistd.h>

#include <algorithm>
#include <chrono>
#include <cstdlib>
#include <stdexcept>

#include "engine/data/Files.h"

namespace TestSupport {
namespace {

// The value of a header, or nothing; `head` is everything before the body.
std::string HeaderOf(const std::string& head, const std::string& name) {
    // Begins at the first line break and so skips the request line. Case doesn't matter, and the
    // colon is compared as well, so a longer name doesn't match.
    for (std::size_t line = head.find("\r\n"); line != std::string::npos; line = head.find("\r\n", line)) {
        line += 2;
        if (::strncasecmp(head.c_str() + line, (name + ":").c_str(), name.size() + 1) != 0) continue;
        const std::size_t value = head.find_first_not_of(' ', line + name.size() + 1);
        return head.substr(value, head.find("\r\n", value) - value);
    }
    return {};
}

// One call may take only a part, so the rest is sent from there. Without MSG_NOSIGNAL, a client
// that hangs up could end the whole test program.
bool SendAll(int connection, const char* bytes, std::size_t size) {
    while (size > 0) {
        const ssize_t sent = ::send(connection, bytes, size, MSG_NOSIGNAL);
        if (sent <= 0) return false;
        bytes += sent;
        size -= static_cast<std::size_t>(sent);
    }
    return true;
}

}  // namespace

// Port 0 lets the system choose one, so `_port` is read back from the socket. The thread starts
// last, when the socket already listens.
HttpServer::HttpServer(int port) {
    _socket = ::socket(AF_INET, SOCK_STREAM | SOCK_CLOEXEC, 0);
    // The port of an ended server is free at once.
    const int yes = 1;
    ::setsockopt(_socket, SOL_SOCKET, SO_REUSEADDR, &yes, sizeof yes);
    sockaddr_in address{};
    address.sin_port = htons(static_cast<std::uint16_t>(port));
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    if (::bind(_socket, reinterpret_cast<sockaddr*>(&address), size) != 0 || ::listen(_socket, 128) != 0 ||
        ::getsockname(_socket, reinterpret_cast<sockaddr*>(&address), &size) != 0) {
        throw std::runtime_error("no port for the HTTP server");
    }
    _port = ntohs(address.sin_port);
    _accepting = std::thread([this] { Accept(); });
}

// The accepting thread is joined first: after that nobody adds to `_answering` while it is walked.
HttpServer::~HttpServer() {
    _stopping = true;
    _accepting.join();
    for (auto& thread : _answering) thread.join();
    ::close(_socket);
}

std::string HttpServer::Url(const std::string& path) const {
    return "http://127.0.0.1:" + std::to_string(_port) + path;
}

void HttpServer::Handle(const std::string& path, Handler handler) {
    std::scoped_lock lock(_mutex);
    _handlers[path] = std::move(handler);
}

void HttpServer::Serve(const std::filesystem::path& folder) {
    std::scoped_lock lock(_mutex);
    _folder = folder;
}

std::vector<HttpServerRequest> HttpServer::Requests() const {
    std::scoped_lock lock(_mutex);
    return _requests;
}

void HttpServer::Accept() {
    while (!_stopping) {
        pollfd readable{_socket, POLLIN, 0};
        if (::poll(&readable, 1, 10) <= 0) continue;
        const int connection = ::accept4(_socket, nullptr, nullptr, SOCK_CLOEXEC);
        if (connection < 0) continue;
        // Counted here and not in the new thread, so a connection counts even before its thread
        // runs.
        _mostConnections = std::max<int>(_mostConnections, ++_connections);
        _answering.emplace_back([this, connection] {
            Answer(connection);
            --_connections;
            ::close(connection);
        });
    }
}

// One request a connection, which keeps the server simple and its clients honest.
void HttpServer::Answer(int connection) {
    std::string received;
    std::size_t bodyStart = std::string::npos;
    std::size_t bodySize = 0;
    // Reads up to the blank line, then as far as Content-Length says: a head of 50 bytes and a
    // length of 10 make 60. Without that header the size is 0 and the head is enough.
    while (bodyStart == std::string::npos || received.size() < bodyStart + bodySize) {
        pollfd readable{connection, POLLIN, 0};
        if (_stopping) return;
        if (::poll(&readable, 1, 10) <= 0) continue;
        char piece[4096];
        const ssize_t length = ::recv(connection, piece, sizeof piece, 0);
        if (length <= 0) return;
        received.append(piece, static_cast<std::size_t>(length));
        const std::size_t headEnd = received.find("\r\n\r\n");
        if (headEnd == std::string::npos) continue;
        bodyStart = headEnd + 4;
        bodySize =
            std::strtoul(HeaderOf(received.substr(0, bodyStart), "Content-Length").c_str(), nullptr, 10);
    }

    HttpServerRequest request;
    request.method = received.substr(0, received.find(' '));
    // In "GET /a?b HTTP/1.1" the path begins at 4 and ends before the next space: "/a?b".
    const std::size_t path = request.method.size() + 1;
    request.path = received.substr(path, received.find(' ', path) - path);
    request.body = received.substr(bodyStart, bodySize);
    Send(connection, Respond(request), request.method != "HEAD");
}

// The query is recorded but plays no part in the lookup. A handler goes before the folder.
HttpServerResponse HttpServer::Respond(const HttpServerRequest& request) {
    const std::string path = request.path.substr(0, request.path.find('?'));
    Handler handler;
    std::filesystem::path folder;
    {
        // Both are copied, so the handler runs without the lock and may take its time or call
        // Handle itself.
        std::scoped_lock lock(_mutex);
        _requests.push_back(request);
        if (const auto found = _handlers.find(path); found != _handlers.end()) handler = found->second;
        folder = _folder;
    }
    if (handler) return handler(request);
    if (!folder.empty() && path.find("..") == std::string::npos) {
        // The leading slash is dropped, as an absolute path would replace the folder instead of
        // extending it.
        if (auto bytes = Engine::Files::Read(folder / path.substr(1))) return {.body = std::move(*bytes)};
    }
    return {.status = 404, .body = "not found"};
}

void HttpServer::Send(int connection, const HttpServerResponse& response, bool withBody) {
    if (!Wait(response.delaySeconds)) return;
    // The length is that of the whole body even if `cutOffAfter` ends it sooner, so a client can
    // notice the loss. Lines in `headers` must bring their own line breaks.
    const std::string head = "HTTP/1.1 " + std::to_string(response.status) +
                             " Answer\r\nContent-Length: " + std::to_string(response.body.size()) +
                             "\r\nConnection: close\r\n" + response.headers + "\r\n";
    if (!SendAll(connection, head.data(), head.size()) || !withBody) return;
    const std::size_t end = std::min(response.body.size(), response.cutOffAfter);
    // A body of 10 bytes, cut off after 7, in chunks of 3, goes out as 3, 3 and 1.
    for (std::size_t sent = 0; sent < end;) {
        const std::size_t size = std::min(response.chunkSize, end - sent);
        if (!SendAll(connection, response.body.data() + sent, size)) return;
        sent += size;
        if (!Wait(response.secondsPerChunk)) return;
    }
}

// False when the server ends meanwhile.
bool HttpServer::Wait(double seconds) const {
    // Sleeps in pieces of a millisecond, so even a long delay ends soon after the server stops.
    const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
    while (!_stopping && std::chrono::steady_clock::now() < end) {
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    return !_stopping;
}

}  // namespace TestSupport
