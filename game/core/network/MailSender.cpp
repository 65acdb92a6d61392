/*
 * Collects a mail and sends it as background work, answering through a promise. The work itself
 * does not settle the promise but returns a function that does.
 */
#include "game/core/network/MailSender.h"

#include <exception>

#include "engine/async/BackgroundWork.h"
#include "game/persistence/packs/UrlSettings.h"

namespace Game::Systems {

MailSender::MailSender(std::string sender, std::string subject, std::string body)
    : _mail{std::move(sender), {}, std::move(subject), std::move(body)} {}

MailSender& MailSender::AddAddress(std::string address) {
    _mail.recipients.push_back(std::move(address));
    return *this;
}

Engine::Promise<> MailSender::Send(Engine::BackgroundWork& background,
                                   const Managers::PackManager::EmailSettings& settings) const {
    const Engine::SmtpAccount account{
        .server = settings.Smtp, .login = settings.Login, .password = settings.Password};
    Engine::Promise<> sent;
    // The mail is captured as a copy, so the MailSender may be a temporary that is gone before the
    // work runs.
    background.Start([mail = _mail, account, sent]() -> Engine::BackgroundWork::Delivery {
        try {
            Engine::SendMail(mail, account);
            return [sent] { sent.Resolve(); };
        } catch (const std::exception& error) {
            // The reason is copied into a string because the exception does not outlive the catch
            // block.
            return [sent, reason = std::string(error.what())] { sent.Reject(reason); };
        }
    });
    return sent;
}

}  // namespace Game::Systems
