#pragma once

#include <cstdint>
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "engine/base/Lifetime.h"

namespace Engine {

enum class HttpFailure {
    None,
    Status,   // the server answered with an error status (4xx, 5xx)
    Network,  // no answer or not all of it: no connection, no such host, a bad certificate, a time-out
    File,     // the downloaded file could not be written
    Other,    // an address that is none, an answer beyond all bounds
};

struct HttpResult {
    HttpFailure failure = HttpFailure::None;
    int status = 0;       // 0 without an answer
    std::string body;     // of a GET that did not fail, or of any answer to a POST
    std::string message;  // what went wrong, for the log

    bool IsSuccess() const { return failure == HttpFailure::None; }
};

struct HttpProgress {
    std::int64_t received = 0;
    std::int64_t total = 0;  // 0 while the server has not told it

    float Percentage() const { return total > 0 ? 100.0f * static_cast<float>(received) / total : 0.0f; }
};

// What a download may take. Whoever answers decides how much arrives.
struct DownloadBounds {
    std::int64_t mostBytes = std::int64_t{1} << 30;
    // Asked once the server has told the size, before anything is written. Without it there is room.
    std::function<bool(std::int64_t bytes)> hasRoom = {};
};

// Follows one request. Copies mean the same request; dropping them all does not end it.
class HttpRequest final {
public:
    HttpRequest() = default;

    // True until the completion is about to be called, or until the request was cancelled.
    bool IsBusy() const;
    HttpProgress Progress() const;
    // Ends the request without calling its completion. Harmless when it is over.
    void Cancel();

private:
    friend class HttpClient;
    struct State;
    explicit HttpRequest(std::shared_ptr<State> state) : _state(std::move(state)) {}
    std::shared_ptr<State> _state;
};

// Speaks HTTP(S) for the whole game, driven from the frame: `Update` moves all transfers on and calls the
// completions, so they come on the main thread and never inside the call that starts a request. A request
// dies with its owner, silently. Certificates are checked by the platform's rules, redirects and answers in
// memory are bounded, and every request ends in bounded time, also when no time-out is asked for.
class HttpClient final {
public:
    using Completion = std::function<void(const HttpResult&)>;
    using Form = std::vector<std::pair<std::string, std::string>>;

    HttpClient();
    HttpClient(const HttpClient&) = delete;
    HttpClient& operator=(const HttpClient&) = delete;
    ~HttpClient();

    // `timeoutSeconds`: for the whole request; 0 leaves it at the client's own bounds.
    HttpRequest Get(const std::string& url, const Lifetime::Token& owner, Completion completion,
                    double timeoutSeconds = 0);
    HttpRequest Post(const std::string& url, const Form& fields, const Lifetime::Token& owner,
                     Completion completion);
    // `file` appears whole or not at all; missing folders are made. A download may take as long as it keeps
    // moving and within its bounds.
    HttpRequest Download(const std::string& url, const std::filesystem::path& file,
                         const Lifetime::Token& owner, Completion completion, DownloadBounds bounds = {});

    // Once a frame, not from within a completion.
    void Update();

private:
    struct Transfers;
    std::unique_ptr<Transfers> _transfers;
};

}  // namespace Engine
