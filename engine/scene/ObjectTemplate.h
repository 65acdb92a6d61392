#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/fields/Asset.h"

namespace Engine {

class Object;
class World;

// Objects as content describes them: the roots of a scene, or the one root of a template. Every template
// inside has been put in its place when the content was built. Reading it makes objects that are not wired
// yet.
//
//   {"name": "Hut", "active": true, "position": [1, 2, 0], "rotation": 0, "scale": [1, 1],
//    "components": [{"type": "SpriteRenderer", "sprite": "Objects/Hut"}], "children": [...]}
class ObjectTemplate final {
public:
    // `text` is JSON: one object, or a list of them. `source` names it in messages. Throws ContentError if it
    // is no JSON of that form.
    static std::shared_ptr<const ObjectTemplate> Parse(std::string_view text, std::string source);
    ~ObjectTemplate();

    const std::string& Source() const { return _source; }

    // Creates the objects below `parent` or as roots of the scene. What is wrong with single components or
    // fields goes to `errors` with its place; the rest is still made, unless there is too much of it.
    std::vector<Object*> Create(World& world, Object* parent, class Scene* scene, IAssetSource& assets,
                                std::vector<std::string>& errors) const;

private:
    struct Content;
    ObjectTemplate(std::string source, std::unique_ptr<Content> content);
    std::string _source;
    std::unique_ptr<Content> _content;
};

}  // namespace Engine
