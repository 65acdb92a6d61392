/*
 * Sends one mail over SMTP with curl and blocks the calling thread until the server has taken it
 * or the attempt fails. Addresses are checked before they enter the head or the SMTP commands, the
 * message is built whole in memory, and curl then draws it piece by piece through TakeBytes.
 * Failures are thrown as runtime_error.
 */
#include "engine/net/Smtp.h"

#include <curl/curl.h>
#include <fmt/format.h>

#include <algorithm>
#include <cstring>
#include <memory>
#include <stdexcept>
#include <string_view>

#include "engine/data/Encoding.h"

namespace Engine {
namespace {

constexpr long longestSeconds = 60;

// An address that could say more than one thing to the server or in the head of the mail is none.
void CheckAddress(const std::string& address) {
    // The cast matters where char is signed: bytes above 127 would be negative there and count as
    // control characters.
    const auto isOdd = [](char c) { return c == '<' || c == '>' || static_cast<unsigned char>(c) <= ' '; };
    if (address.empty() || std::any_of(address.begin(), address.end(), isOdd)) {
        throw std::runtime_error("A mail has an address that is none");
    }
}

// Encoded as a whole, so that no text of a player can change the mail's head or end it.
std::string MakeMessage(const Mail& mail) {
    constexpr std::size_t lineLength = 76;
    std::string message =
        fmt::format("From: <{}>\r\nTo: <{}>\r\nSubject: =?UTF-8?B?{}?=\r\nMIME-Version: 1.0\r\n", mail.sender,
                    fmt::join(mail.recipients, ">, <"), ToBase64(mail.subject));
    message += "Content-Type: text/plain; charset=UTF-8\r\nContent-Transfer-Encoding: base64\r\n\r\n";
    const std::string body = ToBase64(mail.body);
    // Mail limits the length of encoded lines to 76. A body of 100 bytes becomes 136 characters,
    // in lines of 76 and 60.
    for (std::size_t at = 0; at < body.size(); at += lineLength) {
        message.append(body, at, lineLength).append("\r\n");
    }
    return message;
}

// Curl calls this until it returns 0, which happens once `rest` is used up and marks the end of
// the mail.
std::size_t TakeBytes(char* buffer, std::size_t, std::size_t size, void* rest) {
    auto& text = *static_cast<std::string_view*>(rest);
    const std::size_t count = std::min(size, text.size());
    std::memcpy(buffer, text.data(), count);
    text.remove_prefix(count);
    return count;
}

}  // namespace

void SendMail(const Mail& mail, const SmtpAccount& account) {
    CheckAddress(mail.sender);
    if (mail.recipients.empty()) throw std::runtime_error("A mail has no recipient");
    // Curl does not copy this list, so it must outlive the transfer. Declared before it, it is
    // destroyed after it.
    std::unique_ptr<curl_slist, decltype(&curl_slist_free_all)> recipients(nullptr, &curl_slist_free_all);
    for (auto& recipient : mail.recipients) {
        CheckAddress(recipient);
        recipients.reset(curl_slist_append(recipients.release(), fmt::format("<{}>", recipient).c_str()));
    }

    const std::unique_ptr<CURL, decltype(&curl_easy_cleanup)> transfer(curl_easy_init(), &curl_easy_cleanup);
    if (!transfer) throw std::runtime_error("No memory for a mail");
    const std::string message = MakeMessage(mail);
    // A view that TakeBytes shortens as it goes; `message` must stay unchanged meanwhile.
    std::string_view rest = message;
    CURL* const curl = transfer.get();
    curl_easy_setopt(curl, CURLOPT_URL, fmt::format("smtp://{}:{}", account.server, account.port).c_str());
    curl_easy_setopt(curl, CURLOPT_PROTOCOLS_STR, "smtp");
    // Demands encryption: if the server does not offer it, the transfer fails before the login is
    // sent.
    curl_easy_setopt(curl, CURLOPT_USE_SSL, static_cast<long>(CURLUSESSL_ALL));
    curl_easy_setopt(curl, CURLOPT_USERNAME, account.login.c_str());
    curl_easy_setopt(curl, CURLOPT_PASSWORD, account.password.c_str());
    curl_easy_setopt(curl, CURLOPT_MAIL_FROM, fmt::format("<{}>", mail.sender).c_str());
    curl_easy_setopt(curl, CURLOPT_MAIL_RCPT, recipients.get());
    curl_easy_setopt(curl, CURLOPT_UPLOAD, 1L);
    curl_easy_setopt(curl, CURLOPT_READFUNCTION, &TakeBytes);
    curl_easy_setopt(curl, CURLOPT_READDATA, &rest);
    curl_easy_setopt(curl, CURLOPT_TIMEOUT, longestSeconds);
    curl_easy_setopt(curl, CURLOPT_NOSIGNAL, 1L);
    const CURLcode code = curl_easy_perform(curl);
    if (code != CURLE_OK) throw std::runtime_error(curl_easy_strerror(code));
}

}  // namespace Engine
