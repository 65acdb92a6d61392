/*
 * Plays a push service from a text file and from settings. Listen starts a routine that watches
 * the inbox file and hands its text to Deliver, which turns each line that holds a JSON object
 * into one message. The other calls only wait for the set delay and answer; the topic of a
 * subscription is ignored, so it filters nothing.
 */
#include "services/messaging/FileMessaging.h"

#include <nlohmann/json.hpp>
#include <sstream>

#include "engine/fields/FieldVisitor.h"
#include "services/FileInbox.h"
#include "services/LateAnswer.h"

namespace Services {

namespace {

// A missing key and a value that is not a string both give an empty text: {"Id": 7} has the Id "".
std::string ReadText(const nlohmann::json& record, const char* key) {
    const auto found = record.find(key);
    return found != record.end() && found->is_string() ? found->get<std::string>() : std::string();
}

void Deliver(const std::string& text, const std::function<void(const PushMessage&)>& onMessage) {
    std::istringstream lines(text);
    for (std::string line; std::getline(lines, line);) {
        const auto record = nlohmann::json::parse(line, nullptr, false);
        // Parsing without exceptions yields a discarded value for a broken line. That is no
        // object, so the line is skipped and the ones after it still arrive.
        if (!record.is_object()) continue;
        const auto isOpened = record.find("IsOpened");
        // Only the JSON value true counts as opened; 1 or "true" does not.
        onMessage({ReadText(record, "Id"), ReadText(record, "Title"), ReadText(record, "Tag"),
                   isOpened != record.end() && *isOpened == true});
    }
}

}  // namespace

void FileMessagingSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Status", Status)("AnswerSeconds", AnswerSeconds);
}

void FileMessaging::AnswerLater(const Engine::Lifetime::Token& owner, std::function<void()> answer) {
    _routines.Start(AnswerAfter(_settings.AnswerSeconds, std::move(answer)), owner);
}

void FileMessaging::CheckDependencies(const Engine::Lifetime::Token& owner,
                                      std::function<void(EMessagingStatus)> onAnswer) {
    // The status is copied at the call, so this answer does not need the object itself.
    AnswerLater(owner, [status = _settings.Status, onAnswer = std::move(onAnswer)] { onAnswer(status); });
}

void FileMessaging::Listen(const Engine::Lifetime::Token& owner,
                           std::function<void(const PushMessage&)> onMessage) {
    _routines.Start(
        WatchInbox(_file, [onMessage = std::move(onMessage)](auto& text) { Deliver(text, onMessage); }),
        owner);
}

void FileMessaging::Subscribe(const std::string&, const Engine::Lifetime::Token& owner,
                              std::function<void()> onAnswer) {
    AnswerLater(owner, std::move(onAnswer));
}

void FileMessaging::RequestPermission(const Engine::Lifetime::Token& owner, std::function<void()> onAnswer) {
    AnswerLater(owner, std::move(onAnswer));
}

}  // namespace Services
