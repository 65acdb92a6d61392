#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/fields/FieldVisitor.h"
#include "engine/render/TextureData.h"

namespace Engine {

class Archive;
class SpriteAtlas;

// An atlas as it lies in a bundle: where each sprite stands on which page. The content tool writes it.
struct AtlasFile {
    struct Sprite {
        std::string name;
        int page = 0;
        // On the page, in its pixels: left, top, width, height.
        Vec4 place{0, 0, 0, 0};
        // As in `Engine::Sprite`; the edges of `content` are left, bottom, right, top.
        Vec2 size{0, 0};
        Vec4 content{0, 0, 0, 0};
        Vec2 pivot{0.5f, 0.5f};
        // Left, bottom, right, top.
        Vec4 border{0, 0, 0, 0};
        void Fields(FieldVisitor& visit) {
            visit("name", name)("page", page)("place", place)("size", size)("content", content);
            visit("pivot", pivot)("border", border);
        }
    };

    float pixelsPerUnit = 100;
    std::vector<std::string> pages;
    std::vector<Sprite> sprites;
    void Fields(FieldVisitor& visit) {
        visit("pixelsPerUnit", pixelsPerUnit)("pages", pages)("sprites", sprites);
    }
};

// An atlas on its way from a bundle to the screen: read on any thread, handed over on the main one. Its pages
// are unpacked when they are first drawn.
class LoadedAtlas final {
public:
    // Throws ContentError.
    LoadedAtlas(std::shared_ptr<const Archive> archive, const std::string& entry);
    void MoveTo(SpriteAtlas& atlas);

private:
    std::shared_ptr<const Archive> _archive;
    AtlasFile _file;
    std::vector<Vec2> _pageSizes;
};

}  // namespace Engine
