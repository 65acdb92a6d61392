#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/render/Sprite.h"

namespace Engine {

// The sprites of one atlas by name. Scenes may refer to sprites of an atlas that has not been loaded: they
// hold empty sprites that draw nothing and fill themselves when the atlas arrives.
class SpriteAtlas final {
public:
    // None when the atlas has no such sprite, or not yet.
    SpritePtr Find(std::string_view name) const;
    // Also before the atlas arrives.
    SpritePtr Reference(std::string_view name);
    // Called by the loader. A sprite that is already referred to is filled in place.
    void Add(Sprite sprite);
    // Whether anybody holds one of the sprites.
    bool IsInUse() const;

private:
    struct Hash {
        using is_transparent = void;
        std::size_t operator()(std::string_view text) const { return std::hash<std::string_view>{}(text); }
    };
    std::unordered_map<std::string, std::shared_ptr<Sprite>, Hash, std::equal_to<>> _sprites;
};

}  // namespace Engine
