#pragma once

#include <map>
#include <set>
#include <string>
#include <vector>

namespace Content {

// One thing on its way from the source folder into a bundle: a scene, an atlas or another asset.
struct Item {
    static constexpr const char* sceneType = "Scene";
    static constexpr const char* atlasType = "SpriteAtlas";

    // As content refers to it: "audio/Other/ChestOpen".
    std::string name;
    // As code asks a bundle for it: "Assets/Audio/Content/Other/ChestOpen.wav".
    std::string path;
    // The asset type that reads it, or one of the two above.
    std::string type;
    // Where it came from, which is also its place in the bundle.
    std::string file;
    std::string bytes;
    // Pages of an atlas.
    std::vector<std::pair<std::string, std::string>> otherFiles;
    // Names of the items that it refers to, directly or through others.
    std::set<std::string> needs;
};

// By name.
using Items = std::map<std::string, Item>;

}  // namespace Content
