#include "services/analytics/FileAnalytics.h"

#include <nlohmann/json.hpp>

namespace Services {

FileAnalytics::FileAnalytics(const Engine::AppFolders& folders) {
    std::error_code error;
    std::filesystem::create_directories(folders.cache, error);
    _file.open(folders.cache / "events.jsonl");
}

// Without a place to write to, the events are lost.
void FileAnalytics::LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) {
    nlohmann::ordered_json event = {{"event", name}};
    if (!parameters.is_null()) event["parameters"] = parameters;
    _file << event.dump() << std::endl;
}

}  // namespace Services
