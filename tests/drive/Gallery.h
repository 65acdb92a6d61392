#pragma once

#include <filesystem>
#include <functional>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Weak.h"

namespace Engine {
class Application;
class Object;
struct AtlasFile;
}  // namespace Engine

namespace Drive {

// Everything there is to see in the built content, on pages over the game: each picture of each atlas, each
// animation of each skeleton in each skin, each control in its states. Nothing is listed by hand: what is new
// in the content is in the gallery.
class Gallery final {
public:
    using Json = nlohmann::ordered_json;

    // Of all bundles below these folders, which have to be open.
    Gallery(Engine::Application& application, const std::vector<std::filesystem::path>& folders);

    static std::vector<std::filesystem::path> BundlesBelow(const std::filesystem::path& folder);

    std::vector<std::string> Titles() const;
    // In place of the page before. Throws std::out_of_range.
    void Show(std::size_t page);
    void Hide();

private:
    struct Tile {
        std::string name;
        Engine::Vec2 size;
        // Stands in the middle of the tile.
        Json object;
    };
    struct Page {
        std::string title;
        Json objects = Json::array();
    };

    void AddPictures(const std::string& atlas, const Engine::AtlasFile& file);
    void AddControls(const std::string& atlas, const Engine::AtlasFile& file);
    void AddSkeletons(const std::vector<std::string>& names);
    // As many pages as the tiles take.
    void AddPages(const std::string& title, const std::vector<Tile>& tiles);

    Engine::Application& _application;
    std::vector<Page> _pages;
    Engine::Weak<Engine::Object> _shown;
};

}  // namespace Drive
