/*
 * Turns each call into one JSON object, whose first key tells the kind of record, and writes it as
 * a line to the receiver's own file. All records go through `Write`, which repeats them in the log
 * if `Start` asked for it.
 */
#include "services/analytics/FileAnalytics.h"

#include <nlohmann/json.hpp>

#include "engine/base/Log.h"
#include "engine/fields/EnumNames.h"

namespace Services {

void FileAnalytics::LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) {
    nlohmann::ordered_json event = {{"event", name}};
    // With null the key is left out, as in {"event": "x"}.
    if (!parameters.is_null()) event["parameters"] = parameters;
    Write(event);
}

void FileAnalytics::SetUserId(const std::string& id) {
    Write({{"user_id", id}});
}

void FileAnalytics::SetUserProperties(const nlohmann::ordered_json& properties) {
    Write({{"user", properties}});
}

void FileAnalytics::LogRevenue(const nlohmann::ordered_json& revenue) {
    Write({{"revenue", revenue}});
}

// Texts may come from outside and hold anything.
void FileAnalytics::Write(const nlohmann::ordered_json& record) {
    // Invalid UTF-8 is replaced, where the default handler would throw. Without indentation a
    // record stays on one line.
    const auto line = record.dump(-1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
    // `endl` flushes, so finished records don't wait in the stream's buffer.
    _file << line << std::endl;
    if (_isLogging) Engine::Log::Info("{}", line);
}

FileAnalyticsReceivers::FileAnalyticsReceivers(const Engine::AppFolders& folders) {
    const auto folder = folders.cache / "analytics";
    std::error_code error;
    std::filesystem::create_directories(folder, error);
    // `Get` uses the enum's value as index, so the files have to be added in that order.
    for (auto& [receiver, name] : Engine::EnumNames<EAnalyticsReceiver>()) {
        _receivers.emplace_back(folder / (std::string(name) + ".jsonl"));
    }
}

}  // namespace Services
