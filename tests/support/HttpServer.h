#pragma once

#include <atomic>
#include <filesystem>
#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

namespace TestSupport {

struct HttpServerRequest {
    std::string method;
    std::string path;  // with its query, as sent
    std::string body;
};

struct HttpServerResponse {
    int status = 200;
    std::string body = {};
    std::string headers = {};    // further lines, each ended with "\r\n"
    double delaySeconds = 0;     // before anything is sent
    double secondsPerChunk = 0;  // sends the body in pieces of `chunkSize` with this pause after each
    std::size_t chunkSize = 16 * 1024;
    std::size_t cutOffAfter = std::string::npos;  // closes the connection after so many bytes of the body
};

// A real HTTP server on this machine, on a port of its own, with a thread for each connection. Everything
// it does not know is answered with 404.
class HttpServer final {
public:
    using Handler = std::function<HttpServerResponse(const HttpServerRequest&)>;

    // A port that an ended server had, or 0 for any.
    explicit HttpServer(int port = 0);
    HttpServer(const HttpServer&) = delete;
    HttpServer& operator=(const HttpServer&) = delete;
    ~HttpServer();

    int Port() const { return _port; }
    // "http://127.0.0.1:PORT" followed by `path`.
    std::string Url(const std::string& path = "/") const;

    // Handlers run on the server's threads and go before the folder.
    void Handle(const std::string& path, Handler handler);
    void Serve(const std::filesystem::path& folder);

    std::vector<HttpServerRequest> Requests() const;
    // The most connections that were open at once.
    int MostConnections() const { return _mostConnections; }

private:
    void Accept();
    void Answer(int connection);
    HttpServerResponse Respond(const HttpServerRequest& request);
    void Send(int connection, const HttpServerResponse& response, bool withBody);
    bool Wait(double seconds) const;

    int _socket = -1;
    int _port = 0;
    std::atomic<bool> _stopping = false;
    std::atomic<int> _connections = 0;
    std::atomic<int> _mostConnections = 0;
    mutable std::mutex _mutex;
    std::map<std::string, Handler> _handlers;
    std::filesystem::path _folder;
    std::vector<HttpServerRequest> _requests;
    std::vector<std::thread> _answering;
    std::thread _accepting;
};

}  // namespace TestSupport
