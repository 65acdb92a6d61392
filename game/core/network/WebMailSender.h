#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/async/Promise.h"

namespace Game::Systems::WebMailSender {

// Posts the player's feedback to the web function that mails it. The promise is rejected if that did not take
// it. Without a subject or a body nothing is sent, which counts as rejected too.
Engine::Promise<> SendMail(Engine::HttpClient& http, const std::string& url, const std::string& subject,
                           const std::string& body);

}  // namespace Game::Systems::WebMailSender
