/*
 * Replaces references by copies of the templates, depth first, and keeps the result of a file for
 * later readers. Read loads a file and hands its objects to Resolve, which calls Read again for a
 * template, so a template arrives whole before anything in the copy is changed. Apply then writes
 * the overrides and the reference's own fields into the copy and sends added children through
 * Resolve. `_open` lists the files on the way down, and `place` carries the path of the object for
 * messages.
 */
#include "tools/content/TemplateResolver.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/base/ContentError.h"

namespace Content {

namespace {

using Json = TemplateResolver::Json;

constexpr std::string_view objectFields[] = {"name", "active", "position", "rotation", "scale"};

bool IsObjectField(const std::string& key) {
    return std::find(std::begin(objectFields), std::end(objectFields), key) != std::end(objectFields);
}

[[noreturn]] void Fail(const std::string& place, const std::string& problem) {
    throw Engine::ContentError(place + ": " + problem);
}

std::string TextOf(const Json& object, const char* field) {
    return object.is_object() && object.contains(field) && object[field].is_string()
               ? object[field].get<std::string>()
               : std::string();
}

// Without a name, the last part of the template's path serves: "templates/Hut" gives "Hut". If
// there is no slash, npos + 1 is 0 and the whole text is taken.
std::string NameOf(const Json& object) {
    const std::string name = TextOf(object, "name");
    const std::string file = TextOf(object, "template");
    if (!name.empty()) return name;
    return file.empty() ? "Object" : file.substr(file.rfind('/') + 1);
}

std::string PlaceBelow(const std::string& place, const Json& object) {
    return place.ends_with(": ") ? place + NameOf(object) : place + "/" + NameOf(object);
}

// {"x": 1, "y": 2} merged with {"y": 5} gives {"x": 1, "y": 5}. A missing field is made as null
// and then filled, a list is replaced as a whole, and a null is stored rather than taken as a
// removal.
void Merge(Json& into, const Json& change) {
    for (auto& [key, value] : change.items()) {
        Json& field = into[key];
        if (field.is_object() && value.is_object()) {
            Merge(field, value);
        } else {
            field = value;
        }
    }
}

// The list of that name, which is made if need be.
Json& ListOf(Json& object, const char* name, const std::string& place) {
    Json& list = object[name];
    if (list.is_null()) list = Json::array();
    if (!list.is_array()) Fail(place, fmt::format("\"{}\" has to be a list", name));
    return list;
}

}  // namespace

// The reference stays valid while more files are added, since a std::map doesn't move its entries.
const Json& TemplateResolver::Read(const std::string& file) {
    if (const auto known = _resolved.find(file); known != _resolved.end()) return known->second;
    _open.push_back(file);
    // Also if the file turns out to be broken.
    const struct Closing {
        std::vector<std::string>& open;
        ~Closing() { open.pop_back(); }
    } closing{_open};
    // This file is on the list once by now, so a second entry means that it was reached from
    // inside itself.
    if (std::count(_open.begin(), _open.end(), file) > 1) {
        Fail(_open.front(), fmt::format("holds itself: {}", fmt::join(_open, " > ")));
    }
    Json content = _sources.ReadJson(file);
    if (content.is_array()) {
        for (auto& root : content) Resolve(root, PlaceBelow(file + ": ", root));
    } else {
        Resolve(content, PlaceBelow(file + ": ", content));
    }
    // Stored only when complete, so a broken file leaves no entry and a cycle can't pick up a
    // half-resolved one.
    return _resolved[file] = std::move(content);
}

void TemplateResolver::Resolve(Json& object, const std::string& place) {
    if (!object.is_object()) Fail(place, "has to be an object");
    if (object.contains("template")) {
        const Json reference = std::move(object);
        if (!reference["template"].is_string()) Fail(place, "\"template\" has to be a path");
        const std::string file = reference["template"].get<std::string>() + ".json";
        if (!_sources.Has(file)) Fail(place, fmt::format("there is no template \"{}\"", file));
        // A copy, so that the changes below don't reach the stored template, which other
        // references share.
        object = Read(file);
        if (!object.is_object()) Fail(place, file + " has to hold one object");

        Json change = reference;
        change.erase("template");
        change.erase("overrides");
        for (auto& [key, value] : change.items()) {
            const bool fits = IsObjectField(key) || key == "components" || key == "children";
            // Apply would take an unknown key for the type of a component, so it is refused here
            // with a clearer message.
            if (!fits)
                Fail(place,
                     fmt::format(
                         "there is no field \"{}\"; what changes a component belongs into \"overrides\"",
                         key));
        }
        const Json overrides = reference.value("overrides", Json::object());
        if (!overrides.is_object()) Fail(place, "\"overrides\" has to be a table");
        // Overrides come before the reference's own fields and additions: they can't reach what
        // the reference adds, and its own fields win over an override of the root.
        for (auto& [path, override] : overrides.items()) {
            Apply(FindObject(object, path, place), override, path.empty() ? place : place + "/" + path);
        }
        Apply(object, change, place);
        // The template came resolved and Apply resolves what it adds, so the children need no
        // second pass.
        return;
    }
    if (!object.contains("children")) return;
    for (auto& child : ListOf(object, "children", place)) Resolve(child, PlaceBelow(place, child));
}

// "Body/Icon" looks for "Body" here and for "Icon" inside it. The first child of that name is
// taken; later ones of the same name are not tried.
Json& TemplateResolver::FindObject(Json& root, const std::string& path, const std::string& place) {
    if (path.empty()) return root;
    const auto slash = path.find('/');
    const std::string name = path.substr(0, slash);
    if (root.contains("children")) {
        for (auto& child : root["children"]) {
            if (NameOf(child) != name) continue;
            return slash == path.npos ? child : FindObject(child, path.substr(slash + 1), place);
        }
    }
    Fail(place, fmt::format("\"overrides\": the template has no object \"{}\"", path));
}

void TemplateResolver::Apply(Json& object, const Json& change, const std::string& place) {
    if (!change.is_object()) Fail(place, "an override has to be a table");
    for (auto& [key, value] : change.items()) {
        if (IsObjectField(key)) {
            object[key] = value;
        } else if (key == "components" || key == "children") {
            if (!value.is_array()) Fail(place, fmt::format("\"{}\" has to be a list", key));
            // A copy, since resolving alters the child while `change` has to stay as it is.
            for (Json added : value) {
                if (key == "children") Resolve(added, PlaceBelow(place, added));
                ListOf(object, key.c_str(), place).push_back(std::move(added));
            }
        } else {
            Json& components = ListOf(object, "components", place);
            const auto component = std::find_if(components.begin(), components.end(),
                                                [&](const Json& c) { return TextOf(c, "type") == key; });
            if (component == components.end())
                Fail(place, fmt::format("the template has no component \"{}\" to change", key));
            if (!value.is_object()) Fail(place, fmt::format("\"{}\" has to be a table of fields", key));
            // Changes the first component of that type; the fields that `value` doesn't mention
            // stay.
            Merge(*component, value);
        }
    }
}

}  // namespace Content
