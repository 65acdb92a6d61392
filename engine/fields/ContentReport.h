#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/fields/Asset.h"

namespace Engine {

// Takes down what is wrong with a component in a finished scene; see Component::CheckContent.
class ContentReport final {
public:
    ContentReport(std::string place, IAssetSource& assets, std::vector<std::string>& errors)
        : _place(std::move(place)), _assets(assets), _errors(errors) {}

    // `report.Check(_workers > 0, "Workers", "has to be above 0")`
    void Check(bool holds, std::string_view field, std::string_view message) {
        if (!holds) _errors.push_back(_place + "." + std::string(field) + ": " + std::string(message));
    }

    // For what has to fit to another file, such as the settings of the level.
    IAssetSource& Assets() const { return _assets; }

private:
    std::string _place;
    IAssetSource& _assets;
    std::vector<std::string>& _errors;
};

}  // namespace Engine
