#pragma once

#include <string>

#include "engine/async/Promise.h"
#include "engine/net/Smtp.h"

namespace Engine {
class BackgroundWork;
}
namespace Game::Managers::PackManager {
struct EmailSettings;
}

namespace Game::Systems {

// Sends a mail through the mailbox of the settings:
//
//     MailSender(from, subject, text).AddAddress(to).Send(background, settings)
class MailSender final {
public:
    MailSender(std::string sender, std::string subject, std::string body);

    MailSender& AddAddress(std::string address);
    // Rejects with the reason if the mail was not taken.
    Engine::Promise<> Send(Engine::BackgroundWork& background,
                           const Managers::PackManager::EmailSettings& settings) const;

private:
    Engine::Mail _mail;
};

}  // namespace Game::Systems
