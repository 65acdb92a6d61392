#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

struct Mail {
    std::string sender;
    std::vector<std::string> recipients;
    std::string subject;
    std::string body;
};

struct SmtpAccount {
    std::string server;
    std::uint16_t port = 587;
    std::string login;
    std::string password;
};

// Hands a mail to a server, over an encrypted connection to the one whose certificate fits or not at all.
// Waits for the answer, so it is work for another thread. Throws std::runtime_error if the mail was not
// taken.
void SendMail(const Mail& mail, const SmtpAccount& account);

}  // namespace Engine
