#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

// Takes down what is wrong with a component in a finished scene; see Component::CheckContent.
class ContentReport final {
public:
    ContentReport(std::string place, std::vector<std::string>& errors)
        : _place(std::move(place)), _errors(errors) {}

    // `report.Check(_workers > 0, "Workers", "has to be above 0")`
    void Check(bool holds, std::string_view field, std::string_view message) {
        if (!holds) _errors.push_back(_place + "." + std::string(field) + ": " + std::string(message));
    }

private:
    std::string _place;
    std::vector<std::string>& _errors;
};

}  // namespace Engine
