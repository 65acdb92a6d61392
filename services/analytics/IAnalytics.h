#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

namespace Services {

// Where events about the use of the game go.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;
    // `parameters`: an object, or null.
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) = 0;
};

}  // namespace Services
