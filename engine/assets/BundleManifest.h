#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/fields/FieldVisitor.h"

namespace Engine {

// What a bundle holds: its first entry, "manifest.json". The content tool writes it.
struct BundleManifest {
    static constexpr int currentFormat = 1;
    static constexpr const char* entryName = "manifest.json";

    struct Scene {
        std::string path;
        std::string file;
        // Names of assets, of this bundle or others, that are loaded before the scene is built.
        std::vector<std::string> needs;
        void Fields(FieldVisitor& visit) { visit("path", path)("file", file)("needs", needs); }
    };

    struct Asset {
        // As code asks for it: "Assets/Atlases/GameUI/GameUI.spriteatlas".
        std::string path;
        // As content names it: "art/GameUI".
        std::string name;
        std::string type;
        std::string file;
        std::vector<std::string> needs;
        // An atlas that is not loaded for the scenes that show it, but when the game hands it over.
        bool isLateBound = false;
        void Fields(FieldVisitor& visit) {
            visit("path", path)("name", name)("type", type)("file", file)("needs", needs);
            visit("isLateBound", isLateBound);
        }
    };

    int format = 0;
    std::vector<Scene> scenes;
    std::vector<Asset> assets;
    void Fields(FieldVisitor& visit) { visit("format", format)("scenes", scenes)("assets", assets); }

    // Throws ContentError; `place` leads its message.
    static BundleManifest Parse(std::string_view json, const std::string& place);
};

}  // namespace Engine
