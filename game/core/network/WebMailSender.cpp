/*
 * Posts a subject and a body as form fields and turns the answer of the server into a settled
 * promise, with a line in the log either way.
 */
#include "game/core/network/WebMailSender.h"

#include "engine/net/Http.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems::WebMailSender {

Engine::Promise<> SendMail(Engine::HttpClient& http, const std::string& url, const std::string& subject,
                           const std::string& body) {
    if (subject.empty() || body.empty()) return Engine::Promise<>::Rejected("There is nothing to send.");
    // The callback keeps its own copy, since this variable is gone once the function returns.
    Engine::Promise<> sent;
    // Belongs to nobody, so that closing the window does not take the mail back.
    http.Post(url, {{"subject", subject}, {"body", body}}, {}, [sent](const Engine::HttpResult& result) {
        if (result.IsSuccess()) {
            LogSystem::Trace("Send feedback email: " + result.body);
            sent.Resolve();
        } else {
            LogSystem::Warning("Can't send feedback email, because of error.");
            // The server's own words come first; the message of the result stands in when the body
            // is empty.
            const auto& reason = result.body.empty() ? result.message : result.body;
            LogSystem::Warning(reason);
            sent.Reject(reason);
        }
    });
    return sent;
}

}  // namespace Game::Systems::WebMailSender
