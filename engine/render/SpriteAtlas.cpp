/*
 * Keeps one shared sprite object for each name, so that references taken before loading and the
 * loaded data meet in the same object. `Reference` creates an empty one, `Add` fills it, and
 * `Find` reports it once it has a texture.
 */
#include "engine/render/SpriteAtlas.h"

#include <algorithm>
#include <utility>

namespace Engine {

SpritePtr SpriteAtlas::Find(std::string_view name) const {
    const auto found = _sprites.find(name);
    return found != _sprites.end() && found->second->texture ? found->second : nullptr;
}

SpritePtr SpriteAtlas::Reference(std::string_view name) {
    if (const auto found = _sprites.find(name); found != _sprites.end()) return found->second;
    auto sprite = std::make_shared<Sprite>();
    sprite->name = name;
    _sprites.emplace(name, sprite);
    return sprite;
}

void SpriteAtlas::Add(Sprite sprite) {
    // Assigning into the existing object, instead of replacing the pointer, lets earlier holders
    // see the picture.
    auto& slot = _sprites[sprite.name];
    if (!slot) slot = std::make_shared<Sprite>();
    *slot = std::move(sprite);
}

bool SpriteAtlas::IsInUse() const {
    // The map itself holds one reference; a second one belongs to somebody outside.
    return std::any_of(_sprites.begin(), _sprites.end(),
                       [](auto& entry) { return entry.second.use_count() > 1; });
}

}  // namespace Engine
