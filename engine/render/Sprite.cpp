/*
 * Builds a sprite that shows a whole texture, with nothing cut off and the default pivot and uv.
 */
#include "engine/render/Sprite.h"

#include <utility>

#include "engine/render/Texture.h"

namespace Engine {

SpritePtr Sprite::FromTexture(std::shared_ptr<Texture> texture, Vec2 size, float pixelsPerUnit) {
    auto sprite = std::make_shared<Sprite>();
    // Read before the next line moves the texture pointer away; the texture must not be null.
    sprite->name = texture->GetName();
    sprite->texture = std::move(texture);
    sprite->size = size;
    sprite->content = {{0, 0}, size};
    sprite->pixelsPerUnit = pixelsPerUnit;
    return sprite;
}

}  // namespace Engine
