#pragma once

#include <map>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "tools/content/SourceTree.h"

namespace Content {

// Puts templates in the place of references to them, so that the game reads whole objects:
//
//   {"template": "templates/Hut", "name": "LeftHut", "position": [1, 2, 0],
//    "overrides": {"": {"Building": {"stages": 2}}, "Body/Icon": {"active": false}},
//    "components": [more], "children": [more]}
//
// An override names an object below the template's root ("" is the root) and holds fields of the object, of
// its components by type, and components and children to add. Records inside a component are merged field by
// field; everything else is replaced. Throws ContentError that names file, object and field.
class TemplateResolver final {
public:
    using Json = nlohmann::ordered_json;

    explicit TemplateResolver(const SourceTree& sources) : _sources(sources) {}

    // A scene or a template.
    const Json& Read(const std::string& file);

private:
    void Resolve(Json& object, const std::string& place);
    void Apply(Json& object, const Json& change, const std::string& place);
    static Json& FindObject(Json& root, const std::string& path, const std::string& place);

    const SourceTree& _sources;
    std::map<std::string, Json> _resolved;
    // Files being resolved, each inside the one before it.
    std::vector<std::string> _open;
};

}  // namespace Content
