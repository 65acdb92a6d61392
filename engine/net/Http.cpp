/*
 * Runs HTTP transfers through curl's multi interface, a step at a time. Get, Post and Download
 * prepare a shared State and put it in the client's list; Update lets curl move on, which calls
 * back into that State with bytes and then with the outcome. A finished download is first
 * published on another thread. Settled requests leave the list, give up their curl handle and part
 * file, and then get their completion. Curl holds raw pointers into the State, so it must stay
 * listed until it is released.
 */
#include "engine/net/Http.h"

#include <curl/curl.h>
#include <fcntl.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <cerrno>
#include <chrono>
#include <cstring>
#include <future>
#include <stdexcept>

#include "engine/base/Guard.h"
#include "engine/data/Files.h"

namespace Engine {
namespace {

constexpr long connectionsPerHost = 20;
constexpr long mostRedirects = 5;
constexpr long connectSeconds = 15;
// For a POST, and for a GET without a time-out of its own. Downloads have no limit on the whole,
// just the one on stalling.
constexpr double textSeconds = 120;
// A transfer slower than this many bytes a second, for this long, has stalled.
constexpr long stalledSpeed = 100;
constexpr long stalledSeconds = 30;
constexpr int firstErrorStatus = 400;
// Counted after decompression, as curl hands over decoded bytes. An answer of exactly 16 MiB still
// passes.
constexpr std::size_t longestText = 16 * 1024 * 1024;

// Whatever is not listed counts as Network, time-outs and failed certificate checks included.
// CURLE_WRITE_ERROR is what curl reports when OnBytes refuses data; OnBytes has then already set
// the real reason, which OnTransferred keeps.
HttpFailure FailureOf(CURLcode code) {
    switch (code) {
        case CURLE_OK:
            return HttpFailure::None;
        case CURLE_HTTP_RETURNED_ERROR:
            return HttpFailure::Status;
        case CURLE_URL_MALFORMAT:
        case CURLE_UNSUPPORTED_PROTOCOL:
        case CURLE_OUT_OF_MEMORY:
        case CURLE_WRITE_ERROR:
            return HttpFailure::Other;
        default:
            return HttpFailure::Network;
    }
}

}  // namespace

struct HttpRequest::State {
    CURL* transfer = nullptr;
    // Curl writes its detailed message here, so the buffer must live as long as the handle. It
    // stays empty when there is no detail.
    std::array<char, CURL_ERROR_SIZE> curlMessage{};
    // Curl reads the form from here without copying it, so it must not change once the transfer
    // has it.
    std::string form;
    HttpClient::Completion completion;
    Lifetime::Hook ownerEnds;
    HttpProgress progress;
    HttpResult result;
    // Cleared by a cancel or just before the completion runs. It is independent of `isSettled`: a
    // request both busy and settled waits for its completion, one that is neither was cancelled
    // under way.
    bool isBusy = true;
    bool isSettled = false;  // `result` is final and waits for its delivery

    // Of a download only.
    std::filesystem::path file;
    std::filesystem::path partFile;
    DownloadBounds bounds;
    int descriptor = -1;
    // Valid from Publish until FinishPublishing fetches the outcome: 0 or an errno value.
    std::future<int> publishing;

    void Fail(HttpFailure failure, std::string message) {
        result.failure = failure;
        result.message = std::move(message);
        isSettled = true;
    }
    void FailWriting(int reason) {
        Fail(HttpFailure::File, partFile.string() + ": " + std::strerror(reason));
    }

    void OpenPartFile() {
        std::error_code ignored;
        // A failure here is ignored because opening the file then fails too and gives the reason.
        std::filesystem::create_directories(file.parent_path(), ignored);
        descriptor = ::open(partFile.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0644);
        if (descriptor < 0) FailWriting(errno);
    }

    // Must run before Keep, since it adds the new bytes to those already received. The larger of
    // announced and actual size counts: with a bound of 1000, 800 announced, 900 received and 200
    // arriving, the total is 1100 and the download fails.
    bool IsWithinBounds(std::size_t bytes) {
        if (file.empty()) return true;
        const auto total = std::max(progress.total, progress.received + static_cast<std::int64_t>(bytes));
        if (total > bounds.mostBytes) {
            // Room is asked for before the first bytes are stored, and just when the server has
            // announced a size.
            Fail(HttpFailure::Other, "the file is too long");
        } else if (progress.received == 0 && progress.total > 0 && bounds.hasRoom &&
                   !bounds.hasRoom(progress.total)) {
            FailWriting(ENOSPC);
        }
        return !isSettled;
    }

    bool Keep(std::string_view bytes) {
        progress.received += static_cast<std::int64_t>(bytes.size());
        if (file.empty()) {
            if (result.body.size() + bytes.size() > longestText) {
                Fail(HttpFailure::Other, "the answer is too long");
                return false;
            }
            result.body += bytes;
            return true;
        }
        // A write may take just a part of the bytes or be interrupted by a signal, so it goes on
        // until nothing is left.
        while (!bytes.empty()) {
            const ssize_t written = ::write(descriptor, bytes.data(), bytes.size());
            if (written < 0 && errno == EINTR) continue;
            if (written <= 0) {
                FailWriting(errno);
                return false;
            }
            bytes.remove_prefix(static_cast<std::size_t>(written));
        }
        return true;
    }

    // Curl's write callback. The unnamed parameter is the item size, which curl always gives as 1.
    // Returning less than `size` makes curl abort the transfer.
    static std::size_t OnBytes(char* bytes, std::size_t, std::size_t size, void* self) {
        auto& state = *static_cast<State*>(self);
        curl_off_t total = 0;
        curl_easy_getinfo(state.transfer, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &total);
        // Curl gives -1 for an unknown length, which becomes 0 here.
        state.progress.total = std::max<curl_off_t>(total, 0);
        return state.IsWithinBounds(size) && state.Keep({bytes, size}) ? size : 0;
    }

    void OnTransferred(CURLcode code) {
        // A reason set while receiving is more exact than curl's write error, so it stays. A
        // cancelled request needs no result.
        if (isSettled || !isBusy) return;
        const HttpFailure failure = FailureOf(code);
        // Without a complete answer the status stays 0.
        if (failure == HttpFailure::None || failure == HttpFailure::Status) {
            long status = 0;
            curl_easy_getinfo(transfer, CURLINFO_RESPONSE_CODE, &status);
            result.status = static_cast<int>(status);
        }
        if (failure != HttpFailure::None) {
            result.body.clear();
            Fail(failure, curlMessage[0] ? curlMessage.data() : curl_easy_strerror(code));
        } else if (result.status >= firstErrorStatus) {
            // Reached when curl was told not to fail on error statuses, as Post does. The body is
            // kept, unlike in the branch above.
            Fail(HttpFailure::Status, "the server answered " + std::to_string(result.status));
        } else if (file.empty()) {
            // A download is not settled yet at this point; it still has to be published.
            isSettled = true;
        } else {
            Publish();
        }
    }

    // Waiting for the disk would stall the frame, so another thread does.
    void Publish() {
        // The descriptor is set to -1 first, so that RemovePartFile does not close it again.
        // Closing can report a write error that came late, so its result counts.
        const bool isClosed = ::close(std::exchange(descriptor, -1)) == 0;
        if (!isClosed) return FailWriting(errno);
        // The thread gets copies of both paths and touches nothing of the State. Since errno
        // belongs to each thread, it is read there and handed back as the result.
        publishing = std::async(std::launch::async, [partFile = partFile, file = file] {
            return Files::Publish(partFile, file) ? 0 : errno;
        });
    }

    bool IsPublishing() const {
        // Waiting for zero seconds asks for the state without blocking.
        return publishing.valid() &&
               publishing.wait_for(std::chrono::seconds(0)) != std::future_status::ready;
    }

    void FinishPublishing() {
        if (!publishing.valid() || IsPublishing()) return;
        // Fetching the result makes the future invalid, so a later call returns at once.
        const int reason = publishing.get();
        reason == 0 ? void(isSettled = true) : FailWriting(reason);
    }

    void RemovePartFile() {
        if (partFile.empty()) return;
        // The file may still be open if the transfer was cancelled or failed midway.
        if (descriptor >= 0) ::close(std::exchange(descriptor, -1));
        std::error_code ignored;
        std::filesystem::remove(partFile, ignored);
    }
};

bool HttpRequest::IsBusy() const {
    return _state && _state->isBusy;
}

HttpProgress HttpRequest::Progress() const {
    return _state ? _state->progress : HttpProgress();
}

void HttpRequest::Cancel() {
    // Also covers an empty handle and a second call.
    if (!IsBusy()) return;
    // The client lets go of the transfer in its next update.
    _state->isBusy = false;
    _state->ownerEnds.Drop();
    // Frees at once whatever the completion has captured, rather than at the next update.
    _state->completion = nullptr;
}

struct HttpClient::Transfers {
    using Request = std::shared_ptr<HttpRequest::State>;

    CURLM* multi = nullptr;
    std::vector<Request> requests;

    Transfers() {
        // Being static, this runs once in the process, however many clients are made.
        static const CURLcode isReady = curl_global_init(CURL_GLOBAL_DEFAULT);
        multi = isReady == CURLE_OK ? curl_multi_init() : nullptr;
        if (!multi) throw std::runtime_error("The HTTP client cannot start");
        curl_multi_setopt(multi, CURLMOPT_MAX_HOST_CONNECTIONS, connectionsPerHost);
    }

    ~Transfers() {
        // No completion is called any more. A publishing thread is waited for before its part file
        // is removed, and all handles leave `multi` before it is cleaned up, as curl demands.
        for (const Request& request : requests) {
            HttpRequest(request).Cancel();
            if (request->publishing.valid()) request->publishing.wait();
            Release(*request);
        }
        curl_multi_cleanup(multi);
    }

    Request Prepare(const std::string& url, Completion completion, double timeoutSeconds) {
        auto request = std::make_shared<HttpRequest::State>();
        request->completion = std::move(completion);
        CURL* transfer = request->transfer = curl_easy_init();
        if (!transfer) throw std::runtime_error("No memory for an HTTP request");
        curl_easy_setopt(transfer, CURLOPT_URL, url.c_str());
        // Lets Transfer find the State again from the handle in curl's message.
        curl_easy_setopt(transfer, CURLOPT_PRIVATE, request.get());
        curl_easy_setopt(transfer, CURLOPT_ERRORBUFFER, request->curlMessage.data());
        curl_easy_setopt(transfer, CURLOPT_WRITEFUNCTION, &HttpRequest::State::OnBytes);
        curl_easy_setopt(transfer, CURLOPT_WRITEDATA, request.get());
        // An error status ends the transfer without its body; Post turns this off.
        curl_easy_setopt(transfer, CURLOPT_FAILONERROR, 1L);
        curl_easy_setopt(transfer, CURLOPT_PROTOCOLS_STR, "http,https");
        // Redirects are held to the same protocols, so that a server cannot lead the client to a
        // local file.
        curl_easy_setopt(transfer, CURLOPT_REDIR_PROTOCOLS_STR, "http,https");
        curl_easy_setopt(transfer, CURLOPT_FOLLOWLOCATION, 1L);
        curl_easy_setopt(transfer, CURLOPT_MAXREDIRS, mostRedirects);
        curl_easy_setopt(transfer, CURLOPT_CONNECTTIMEOUT, connectSeconds);
        // Curl takes 0 as no limit, which is what Download passes; 1.5 seconds become 1500.
        curl_easy_setopt(transfer, CURLOPT_TIMEOUT_MS, static_cast<long>(timeoutSeconds * 1000));
        curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_LIMIT, stalledSpeed);
        curl_easy_setopt(transfer, CURLOPT_LOW_SPEED_TIME, stalledSeconds);
        // Keeps curl from using signals for its time-outs, which does not go well with several
        // threads.
        curl_easy_setopt(transfer, CURLOPT_NOSIGNAL, 1L);
        // Letting go of a request must not wait for its name lookup.
        curl_easy_setopt(transfer, CURLOPT_QUICK_EXIT, 1L);
        return request;
    }

    HttpRequest Start(Request request, const Lifetime::Token& owner) {
        requests.push_back(request);
        // A request whose part file could not be opened is settled already. It is listed all the
        // same, so that the next update delivers the failure and not this call.
        if (!request->isSettled) curl_multi_add_handle(multi, request->transfer);
        request->ownerEnds =
            owner.OnEnd([weak = std::weak_ptr(request)] { HttpRequest(weak.lock()).Cancel(); });
        return HttpRequest(std::move(request));
    }

    // Unlike that of any other download under way, be it to the same file.
    std::filesystem::path PartFileFor(const std::filesystem::path& file) const {
        // With "map.bin.part1" taken, the next download to map.bin gets "map.bin.part2". Cancelled
        // requests count as long as they are listed, because their file is still in use.
        for (int i = 1;; ++i) {
            std::filesystem::path name = file.string() + ".part" + std::to_string(i);
            const auto isTaken = [&](const Request& request) { return request->partFile == name; };
            if (std::none_of(requests.begin(), requests.end(), isTaken)) return name;
        }
    }

    void Transfer() {
        int running = 0;
        curl_multi_perform(multi, &running);
        int left = 0;
        while (const CURLMsg* message = curl_multi_info_read(multi, &left)) {
            if (message->msg != CURLMSG_DONE) continue;
            HttpRequest::State* request = nullptr;
            curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &request);
            // This just records the outcome. The handle stays in `multi` until Release, as
            // removing it would invalidate the message being read.
            request->OnTransferred(message->data.result);
        }
    }

    // Takes out what is over: settled, or cancelled and with no thread at work on its file.
    std::vector<Request> TakeFinished() {
        const auto isOver = [](const Request& request) {
            // Polls the publishing thread, for cancelled requests as well, so that they can leave
            // the list once it is done.
            request->FinishPublishing();
            return request->isSettled || (!request->isBusy && !request->publishing.valid());
        };
        std::vector<Request> finished;
        std::erase_if(requests, [&](const Request& request) {
            if (!isOver(request)) return false;
            finished.push_back(request);
            return true;
        });
        // Done before any completion runs, so a completion can start the same download again
        // without meeting the old part file.
        for (const Request& request : finished) Release(*request);
        return finished;
    }

    void Release(HttpRequest::State& request) {
        // Curl wants a handle out of `multi` before it is cleaned up. For one that was never added
        // the removal does nothing.
        curl_multi_remove_handle(multi, request.transfer);
        curl_easy_cleanup(std::exchange(request.transfer, nullptr));
        request.RemovePartFile();
    }
};

HttpClient::HttpClient() : _transfers(std::make_unique<Transfers>()) {}

HttpClient::~HttpClient() = default;

HttpRequest HttpClient::Get(const std::string& url, const Lifetime::Token& owner, Completion completion,
                            double timeoutSeconds) {
    // An owner already gone gets an empty handle, and the completion is never called.
    if (!owner.IsAlive()) return {};
    auto request =
        _transfers->Prepare(url, std::move(completion), timeoutSeconds > 0 ? timeoutSeconds : textSeconds);
    // Every compression that is at hand.
    curl_easy_setopt(request->transfer, CURLOPT_ACCEPT_ENCODING, "");
    return _transfers->Start(std::move(request), owner);
}

HttpRequest HttpClient::Post(const std::string& url, const Form& fields, const Lifetime::Token& owner,
                             Completion completion) {
    if (!owner.IsAlive()) return {};
    auto request = _transfers->Prepare(url, std::move(completion), textSeconds);
    // Escapes names and values, so that a '&' or '=' in them cannot pass for a separator: name
    // "A&B" and n "1" give name=A%26B&n=1.
    const auto append = [&](const std::string& text) {
        char* escaped = curl_easy_escape(request->transfer, text.c_str(), static_cast<int>(text.size()));
        request->form += escaped ? escaped : "";
        curl_free(escaped);
    };
    for (const auto& [name, value] : fields) {
        if (!request->form.empty()) request->form += '&';
        append(name);
        request->form += '=';
        append(value);
    }
    // The answer tells what was wrong with the form.
    curl_easy_setopt(request->transfer, CURLOPT_FAILONERROR, 0L);
    curl_easy_setopt(request->transfer, CURLOPT_POSTFIELDSIZE_LARGE,
                     static_cast<curl_off_t>(request->form.size()));
    // Set after the form is complete, because appending could move the text that curl points to.
    curl_easy_setopt(request->transfer, CURLOPT_POSTFIELDS, request->form.c_str());
    return _transfers->Start(std::move(request), owner);
}

HttpRequest HttpClient::Download(const std::string& url, const std::filesystem::path& file,
                                 const Lifetime::Token& owner, Completion completion, DownloadBounds bounds) {
    if (!owner.IsAlive()) return {};
    auto request = _transfers->Prepare(url, std::move(completion), 0);
    request->bounds = std::move(bounds);
    request->file = file;
    // Chosen while this request is not listed yet, so it is compared just with the others.
    request->partFile = _transfers->PartFileFor(file);
    request->OpenPartFile();
    return _transfers->Start(std::move(request), owner);
}

void HttpClient::Update() {
    if (_transfers->requests.empty()) return;
    _transfers->Transfer();
    // A completion may start, cancel or drop any request, also one that is delivered after it.
    for (const auto& request : _transfers->TakeFinished()) {
        // Skips requests cancelled before this update as well as those cancelled by a completion
        // earlier in this loop.
        if (!request->isBusy) continue;
        // From here on Cancel does nothing, so a completion may cancel its own request.
        request->isBusy = false;
        request->ownerEnds.Drop();
        // Moved out of the State, so what it captured is freed after the call even if someone
        // keeps the handle.
        const Completion completion = std::move(request->completion);
        if (completion)
            RunGuarded([&] { completion(request->result); }, [] { return "After an HTTP request"; });
    }
}

}  // namespace Engine
