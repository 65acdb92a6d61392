#pragma once

#include <string>

namespace Engine {
class HttpClient;
}

namespace Game::Systems::WebMailSender {

// Posts the player's feedback to the web function that mails it, and waits for nothing: what goes wrong is
// only logged. Without a subject or a body nothing is sent.
void SendMail(Engine::HttpClient& http, const std::string& url, const std::string& subject,
              const std::string& body);

}  // namespace Game::Systems::WebMailSender
