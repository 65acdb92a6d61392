#pragma once

#include <fstream>

#include "engine/data/Files.h"
#include "services/analytics/IAnalytics.h"

namespace Services {

// Keeps the events of the latest run on the device, one a line.
class FileAnalytics final : public IAnalytics {
public:
    explicit FileAnalytics(const Engine::AppFolders& folders);
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override;

private:
    std::ofstream _file;
};

}  // namespace Services
