#pragma once

#include <filesystem>
#include <fstream>
#include <vector>

#include "engine/data/Files.h"
#include "services/analytics/IAnalytics.h"

namespace Services {

// Keeps what one receiver would get in the latest run in a file, a record a line.
class FileAnalytics final : public IAnalytics {
public:
    explicit FileAnalytics(const std::filesystem::path& file) : _file(file) {}

    void Start(const std::string&, bool isLogging) override { _isLogging = isLogging; }
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override;
    void SetUserId(const std::string& id) override;
    void SetUserProperties(const nlohmann::ordered_json& properties) override;
    void LogRevenue(const nlohmann::ordered_json& revenue) override;

private:
    void Write(const nlohmann::ordered_json& record);

    // Without a place to write to, all is lost.
    std::ofstream _file;
    bool _isLogging = false;
};

// A file for each receiver, called after it, in the cache's folder `analytics`.
class FileAnalyticsReceivers final : public IAnalyticsReceivers {
public:
    explicit FileAnalyticsReceivers(const Engine::AppFolders& folders);
    IAnalytics& Get(EAnalyticsReceiver receiver) override {
        return _receivers[static_cast<std::size_t>(receiver)];
    }

private:
    std::vector<FileAnalytics> _receivers;
};

}  // namespace Services
