/*
 * Turns JSON into scene objects in two passes. `Parse` keeps the JSON of each root, and each
 * `Create` reads it afresh through a `Builder` that lives for that call. The builder first makes
 * the whole tree with its components, collecting their links, and then connects the links.
 * Mistakes in single entries are added to a shared list with their place, and their number limits
 * how much is still read.
 */
#include "engine/scene/ObjectTemplate.h"

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/ContentError.h"
#include "engine/base/TypeName.h"
#include "engine/fields/AssetType.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"
#include "engine/scene/Link.h"
#include "engine/scene/World.h"

namespace Engine {

using Json = nlohmann::ordered_json;

// Defined here so that the header needs no JSON library.
struct ObjectTemplate::Content {
    class Builder;
    std::vector<Json> roots;
};

namespace {

// What every object has, read like any other record.
struct ObjectFields {
    std::string name = "Object";
    bool isActive = true;
    bool isStatic = false;
    Vec3 position{0, 0, 0};
    float rotation = 0;
    Vec2 scale{1, 1};

    void Fields(FieldVisitor& visit) {
        visit("name", name)("active", isActive)("static", isStatic)("position", position)(
            "rotation", rotation)("scale", scale);
    }
};

// Remembers the holder of a link, since the search for its path starts there.
struct ObjectLink {
    Object* from;
    PendingLink link;
};

}  // namespace

// Makes objects until there are too many mistakes.
class ObjectTemplate::Content::Builder final {
public:
    Builder(World& world, std::string source, IAssetSource& assets, std::vector<std::string>& errors)
        : _world(world),
          _source(std::move(source)),
          _assets(assets),
          _errors(errors),
          _errorsBefore(errors.size()) {}

    std::vector<Object*> Create(const std::vector<Json>& roots, Scene& scene, Object* parent) {
        std::vector<Object*> made;
        ForEach(roots, [&](auto& root) { made.push_back(&Create(root, scene, parent, {})); });
        // Links wait until every root has been read, because a path may lead to an object that
        // comes later in the content.
        ForEach(_links, [&](auto& link) { Connect(*link.from, link.link); });
        return made;
    }

private:
    void ForEach(auto& entries, const auto& read) {
        for (auto& entry : entries) {
            // Counts only what this builder has added: with 3 messages in the list beforehand,
            // reading stops at `mostContentErrors` + 3. Nested lists and the links share the
            // count, so reaching it ends them all, and what was made so far stays.
            if (_errors.size() - _errorsBefore >= mostContentErrors) return;
            read(entry);
        }
    }

    void ForEachIn(const Json& json, std::string_view list, const auto& read) {
        if (!json.is_object()) return;
        if (auto entries = json.find(list); entries != json.end()) ForEach(*entries, read);
    }

    Object& Create(const Json& json, Scene& scene, Object* parent, const std::string& parentPlace) {
        const auto place = Place(parentPlace, json);
        auto& object = MakeObject(json, scene, parent, place);
        ForEachIn(json, "components", [&](auto& entry) {
            auto component = ReadComponent(object, entry, place);
            if (!component) return;
            // Attached directly instead of through `AddComponent`, as nothing may be injected or
            // woken while the tree is incomplete.
            component->_object = &object;
            object._components.push_back(std::move(component));
        });
        ForEachIn(json, "children", [&](auto& child) { Create(child, scene, &object, place); });
        return object;
    }

    Object& MakeObject(const Json& json, Scene& scene, Object* parent, const std::string& place) {
        ObjectFields fields;
        FieldReader reader(json, place, _assets, _errors);
        fields.Fields(reader);
        reader.ReportUnknown({"components", "children"});
        auto& object = _world.MakeObject(fields.name, parent, scene, fields.isActive);
        object._isStatic = fields.isStatic;
        // Has to be set before components can be added, or `AddComponent` would inject and wake
        // them at once.
        object._isWired = false;
        auto& transform = object.GetTransform();
        transform.SetLocalPosition(fields.position);
        transform.SetLocalRotation(fields.rotation);
        transform.SetLocalScale(fields.scale);
        return object;
    }

    void Connect(Object& from, const PendingLink& link) {
        auto* target = FindFrom(from, link.path);
        if (!target) {
            _errors.push_back(link.place + ": there is no object \"" + link.path + "\"");
        } else if (!link.accept(link.link, *target)) {
            // The object exists but lacks the type the link asks for, which gets a message of its
            // own to tell it from a wrong path.
            _errors.push_back(link.place + ": \"" + link.path + "\" has no " + std::string(link.type.Name()));
        }
    }

    // Reads the name from the raw JSON, so that a place is known before the fields are read and
    // can be given in their messages. A child "Body" of the root "Hut" in source "Village" gives
    // "Village: Hut/Body". A name that is missing or no string counts as "Object".
    std::string Place(const std::string& parentPlace, const Json& json) const {
        auto name = json.is_object() && json.contains("name") && json["name"].is_string()
                        ? json["name"].get<std::string>()
                        : std::string("Object");
        return parentPlace.empty() ? _source + ": " + name : parentPlace + "/" + name;
    }

    std::unique_ptr<Component> ReadComponent(Object& object, const Json& json,
                                             const std::string& objectPlace) {
        auto name = json.is_object() && json.contains("type") && json["type"].is_string()
                        ? json["type"].get<std::string>()
                        : std::string();
        auto* type = ComponentType::Find(name);
        // A type can be registered without a way to create it; content cannot use it, so it is
        // reported like an unknown one.
        if (!type || !type->create) {
            _errors.push_back(objectPlace + ": there is no component \"" + name + "\"");
            return nullptr;
        }
        auto component = type->create();
        FieldReader reader(json, objectPlace + " " + name, _assets, _errors);
        bool isEnabled = true;
        reader("enabled", isEnabled);
        component->SetEnabled(isEnabled);
        component->Fields(reader);
        reader.ReportUnknown({"type"});
        for (auto& link : reader.TakeLinks()) _links.push_back({&object, std::move(link)});
        // Comes after the template's own fields, so that a value given in the settings replaces
        // the one read before.
        ApplyOverrides(name, *component);
        return component;
    }

    void ApplyOverrides(const std::string& name, Component& component) {
        auto& overrides = _world.Overrides();
        // Entries are found by the component's type name, so one entry applies to each component
        // of that type that is read here. Settings that are no JSON object count as having no
        // entry.
        auto found = overrides.is_object() ? overrides.find(name) : overrides.end();
        if (found == overrides.end()) return;
        FieldReader reader(*found, "settings: " + name, _assets, _errors);
        component.Fields(reader);
        reader.ReportUnknown();
    }

    // Below the object itself, then beside each of its parents in turn.
    static Object* FindFrom(Object& from, std::string_view path) {
        if (path == ".") return &from;
        // For a link on "Hut/Body" with the path "Door", this looks below "Body" and then below
        // "Hut", so the nearest match wins.
        for (auto* object = &from; object; object = object->Parent()) {
            if (auto* found = object->FindChild(path)) return found;
        }
        auto* scene = from.GetScene();
        // Climbing compares only the names of children, never that of a root, so the scene is
        // asked last.
        return scene ? scene->FindObject(path) : nullptr;
    }

    World& _world;
    std::string _source;
    IAssetSource& _assets;
    std::vector<std::string>& _errors;
    std::size_t _errorsBefore;
    std::vector<ObjectLink> _links;
};

static std::shared_ptr<const ObjectTemplate> ReadTemplate(AssetInput input) {
    return ObjectTemplate::Parse(input.bytes, std::move(input.name));
}
BRENNVALE_ASSET(ObjectTemplate, ReadTemplate);

ObjectTemplate::ObjectTemplate(std::string source, std::unique_ptr<Content> content)
    : _source(std::move(source)), _content(std::move(content)) {}

// Defined where `Content` is complete, which `unique_ptr` needs to delete it.
ObjectTemplate::~ObjectTemplate() = default;

// A single object becomes a list of one, so `Create` has one form to deal with. Only the outermost
// form is checked here; mistakes inside a root show up when objects are made from it.
std::shared_ptr<const ObjectTemplate> ObjectTemplate::Parse(std::string_view text, std::string source) {
    auto content = std::make_unique<Content>();
    Json json = ParseJson(text, source);
    if (json.is_object()) {
        content->roots.push_back(std::move(json));
    } else if (json.is_array()) {
        for (auto& root : json) content->roots.push_back(std::move(root));
    } else {
        throw ContentError(source + ": has to hold an object or a list of them");
    }
    // The constructor is private, which rules out `make_shared`. `source` is moved only now
    // because the error above still needs it.
    return std::shared_ptr<const ObjectTemplate>(new ObjectTemplate(std::move(source), std::move(content)));
}

// `scene` must not be null, even when `parent` is given, since it is dereferenced either way.
std::vector<Object*> ObjectTemplate::Create(World& world, Object* parent, Scene* scene, IAssetSource& assets,
                                            std::vector<std::string>& errors) const {
    return Content::Builder(world, _source, assets, errors).Create(_content->roots, *scene, parent);
}

}  // namespace Engine
