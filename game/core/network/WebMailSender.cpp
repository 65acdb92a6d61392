#include "game/core/network/WebMailSender.h"

#include "engine/net/Http.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems::WebMailSender {

void SendMail(Engine::HttpClient& http, const std::string& url, const std::string& subject,
              const std::string& body) {
    if (subject.empty() || body.empty()) return;
    // Belongs to nobody, so that closing the window does not take the mail back.
    http.Post(url, {{"subject", subject}, {"body", body}}, {}, [](const Engine::HttpResult& result) {
        if (result.IsSuccess()) {
            LogSystem::Trace("Send feedback email: " + result.body);
        } else {
            LogSystem::Warning("Can't send feedback email, because of error.");
            LogSystem::Warning(result.body.empty() ? result.message : result.body);
        }
    });
}

}  // namespace Game::Systems::WebMailSender
