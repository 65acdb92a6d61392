#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/fields/FieldVisitor.h"
#include "tools/content/PictureVariants.h"

namespace Content {

// content/bundles.json: what goes into which bundle. Items are named one by one or by folder, "audio/*".
struct ContentPlan {
    struct Atlas {
        // Pixels per unit of the drawings; more for what is shown large.
        float scale = 1;
        // How code asks for it, where that differs from the rule.
        std::string path;
        // Colours that take on those of the variants, so that nobody has to draw these.
        std::vector<std::string> repainted;
        // Words in names of pictures. Each list has pages of its own, which are only unpacked where one of
        // its pictures is seen.
        std::vector<std::vector<std::string>> seenTogether;
        void Fields(Engine::FieldVisitor& visit) {
            visit("scale", scale)("path", path)("repainted", repainted)("seenTogether", seenTogether);
        }
    };
    struct Bundle {
        std::vector<std::string> items;
        // Atlases that are not loaded for the scenes that show them, but when the game hands them over.
        std::vector<std::string> lateBound;
        void Fields(Engine::FieldVisitor& visit) { visit("items", items)("lateBound", lateBound); }
    };
    struct Packs {
        // The game's version, which is a folder on the server.
        std::string version;
        std::string platform;
        // In each pack. 0: the first, which ships with the game, holds all levels that players reach.
        int levels = 0;
        // What each settings bundle holds besides the settings of its levels; that of pack 1 first.
        std::vector<std::vector<std::string>> settings;
        void Fields(Engine::FieldVisitor& visit) {
            visit("version", version)("platform", platform)("levels", levels)("settings", settings);
            visit.Check(levels >= 0, "levels", "has to be 0 or more");
        }
    };

    std::map<std::string, Atlas, std::less<>> atlases;
    // Endings of pictures of which a level shows one kind: they get pages of their own, and the game unpacks
    // only those that it shows. With each, which colours of the palette stand for which: {"grass": "snow"}.
    PictureVariants variants;
    std::map<std::string, Bundle, std::less<>> bundles;
    Packs packs;
    void Fields(Engine::FieldVisitor& visit) {
        visit("atlases", atlases)("variants", variants)("bundles", bundles)("packs", packs);
    }
};

}  // namespace Content
