#pragma once

#include <string>
#include <vector>

#include "engine/assets/AtlasFile.h"
#include "tools/content/BuildCache.h"
#include "tools/content/ContentPlan.h"
#include "tools/content/SourceTree.h"

namespace Content {

struct BuiltAtlas {
    struct Page {
        std::string file;
        std::string webp;
    };
    std::string tag;
    Engine::AtlasFile file;
    std::vector<Page> pages;
};

// Draws the pictures of `folder` and its subfolders and puts them side by side on as few pages as they need.
// Names that end in one of `variants` share no page with others, nor do the plain ones beside them, nor what
// is seen together elsewhere. A variant that nobody has drawn is made from the plain picture if that has
// colours to be repainted. A sprite is called as its file below the folder. Borders and pivots come from the
// folder's atlas.json. Throws ContentError.
BuiltAtlas BuildAtlas(const SourceTree& sources, const std::string& folder,
                      const ContentPlan::Atlas& settings, const PictureVariants& variants,
                      const BuildCache& cache);

}  // namespace Content
