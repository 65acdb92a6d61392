#pragma once

#include <filesystem>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/fields/ContentName.h"
#include "tools/content/BuildCache.h"
#include "tools/content/ContentPlan.h"
#include "tools/content/Item.h"
#include "tools/content/SourceTree.h"

namespace Content {

struct BuildFolders {
    std::filesystem::path content;
    std::filesystem::path cache;
    // Where the bundles go that ship with the game.
    std::filesystem::path out;
    // The folder tree of the pack server; none if it is not wanted.
    std::optional<std::filesystem::path> packs;
};

// Builds the whole of the content. Only when nothing is wrong anywhere are files written, and of those only
// the ones that changed.
class ContentBuilder final {
public:
    // `inCode` are the names of content that the program uses by itself.
    explicit ContentBuilder(BuildFolders folders, Engine::NamesInCode::List inCode = {});

    // Answers all that is wrong, each with its file, object and field.
    std::vector<std::string> Check();
    // Checks, and writes if there is nothing to answer.
    std::vector<std::string> Build();

private:
    struct Bundle {
        // Below the folder of bundles or, for a level pack, also below the server's folder of this version.
        std::string file;
        std::vector<const Item*> items;
        std::set<std::string> lateBound;
        int pack = 0;
    };

    void CheckVersion();
    // What the game asks for by name: icons of goals, and the menu's picture for each level.
    void CheckLevelPictures();
    std::set<std::string> PicturesOf(const std::string& atlas) const;
    void PlanBundles();
    void PlanPacks();
    // What is in a bundle must find in one all that it refers to.
    void CheckNeeds();
    void AddItems(Bundle& bundle, const std::vector<std::string>& names);
    // Names of the atlases that no bundle gives to scenes by itself.
    std::set<std::string> FindLateBound() const;
    static std::string Pack(const Bundle& bundle, const std::set<std::string>& lateBound);
    void WriteServer(const std::vector<std::string>& packed) const;

    BuildFolders _folders;
    Engine::NamesInCode::List _inCode;
    SourceTree _sources;
    BuildCache _cache;
    ContentPlan _plan;
    Items _items;
    std::vector<Bundle> _bundles;
    std::vector<std::string> _errors;
};

}  // namespace Content
