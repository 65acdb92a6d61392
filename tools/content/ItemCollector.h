#pragma once

#include <string>
#include <vector>

#include "tools/content/BuildCache.h"
#include "tools/content/ContentPlan.h"
#include "tools/content/Item.h"
#include "tools/content/SourceTree.h"
#include "tools/content/TemplateResolver.h"

namespace Content {

// Turns the files of the source folder into items; each kind has a folder of its own. What is wrong goes to
// `errors`, and the rest goes on.
class ItemCollector final {
public:
    ItemCollector(const SourceTree& sources, const ContentPlan& plan, const BuildCache& cache,
                  std::vector<std::string>& errors)
        : _sources(sources), _plan(plan), _cache(cache), _errors(errors), _templates(sources) {}

    Items Collect();
    // Whether any of them could not be read at all.
    bool HasBrokenFiles() const { return _hasBrokenFiles; }

private:
    void AddAtlas(const std::string& folder);
    void AddFont(const std::string& file);
    void AddTemplate(const std::string& file);
    void AddScene(const std::string& file);
    void AddSettings(const std::string& file);
    // A scene, or settings.
    void AddLevelFile(const std::string& file);
    void AddText(const std::string& file);
    void CompareLanguages();
    // Each level needs both files; how many there are, and in a pack, becomes "levels/list".
    void ListLevels();

    using AddFile = void (ItemCollector::*)(const std::string& file);
    void AddAll(const std::vector<std::string>& files, AddFile add);
    void Add(Item item);

    const SourceTree& _sources;
    const ContentPlan& _plan;
    const BuildCache& _cache;
    std::vector<std::string>& _errors;
    TemplateResolver _templates;
    // File and texts.
    std::vector<std::pair<std::string, nlohmann::ordered_json>> _languages;
    Items _items;
    bool _hasBrokenFiles = false;
};

}  // namespace Content
