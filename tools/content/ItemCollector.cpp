#include "tools/content/ItemCollector.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>
#include <utility>

#include "engine/assets/Bundle.h"
#include "engine/base/ContentError.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/FieldWriter.h"
#include "tools/content/AtlasBuilder.h"
#include "tools/content/SystemFont.h"

namespace Content {

namespace {

using Json = nlohmann::ordered_json;

// Folders whose files become assets as they are.
struct PlainFolder {
    const char* name;
    const char* extension;
    const char* type;
    // How code asks for them.
    const char* path;
    const char* pathExtension;
};
constexpr PlainFolder plainFolders[] = {
    {"audio", ".ogg", "AudioClip", "Assets/Audio/Content/", ".wav"},
    {"skeletons", ".json", "SkeletonData", "Assets/Skeletons/", ""},
    {"animators", ".json", "AnimatorData", "Assets/Animators/", ""},
};

std::string WithoutExtension(const std::string& file) {
    return file.substr(0, file.rfind('.'));
}

std::string WithoutFolder(const std::string& name) {
    return name.substr(name.find('/') + 1);
}

// "{0}", "{1}", ...
std::set<std::string> PlaceholdersOf(const std::string& text) {
    std::set<std::string> found;
    for (auto open = text.find('{'); open != text.npos; open = text.find('{', open + 1)) {
        const auto close = text.find_first_not_of("0123456789", open + 1);
        const bool isWhole = close != text.npos && text[close] == '}' && close > open + 1;
        if (isWhole) found.insert(text.substr(open, close - open + 1));
    }
    return found;
}

}  // namespace

Items ItemCollector::Collect() {
    AddAll(_sources.FoldersIn("art"), &ItemCollector::AddAtlas);
    for (auto& folder : plainFolders) {
        for (auto& file : _sources.FilesBelow(folder.name, folder.extension)) {
            const std::string name = WithoutExtension(file);
            Add({name,
                 folder.path + WithoutFolder(name) + folder.pathExtension,
                 folder.type,
                 file,
                 _sources.Read(file),
                 {},
                 {}});
        }
    }
    AddAll(_sources.FilesBelow("fonts", ".json"), &ItemCollector::AddFont);
    AddAll(_sources.FilesBelow("templates", ".json"), &ItemCollector::AddTemplate);
    AddAll(_sources.FilesBelow("scenes", ".json"), &ItemCollector::AddScene);
    AddAll(_sources.FilesBelow("levels", ".json"), &ItemCollector::AddLevelFile);
    ListLevels();
    AddAll(_sources.FilesBelow("settings", ".json"), &ItemCollector::AddSettings);
    AddAll(_sources.FilesBelow("texts", ".json"), &ItemCollector::AddText);
    CompareLanguages();
    return std::move(_items);
}

void ItemCollector::AddAll(const std::vector<std::string>& files, AddFile add) {
    for (auto& file : files) {
        try {
            (this->*add)(file);
        } catch (const Engine::ContentError& error) {
            _hasBrokenFiles = true;
            // Many may use the same broken template.
            if (std::ranges::find(_errors, error.what()) == _errors.end()) _errors.emplace_back(error.what());
        }
    }
}

void ItemCollector::Add(Item item) {
    _items.emplace(item.name, std::move(item));
}

void ItemCollector::AddAtlas(const std::string& folder) {
    const std::string tag = WithoutFolder(folder);
    const auto planned = _plan.atlases.find(tag);
    const ContentPlan::Atlas settings =
        planned == _plan.atlases.end() ? ContentPlan::Atlas{} : planned->second;
    BuiltAtlas atlas = BuildAtlas(_sources, folder, settings, _plan.variants, _cache);

    Item item;
    item.name = folder;
    item.path =
        settings.path.empty() ? fmt::format("Assets/Atlases/{0}/{0}.spriteatlas", tag) : settings.path;
    item.type = Item::atlasType;
    item.file = folder + ".json";
    item.bytes = Engine::FieldWriter::Write(atlas.file).dump();
    for (auto& page : atlas.pages) item.otherFiles.emplace_back(page.file, std::move(page.webp));
    Add(std::move(item));
}

void ItemCollector::AddFont(const std::string& file) {
    const auto font = Engine::ReadPlainRecord<SystemFont>(_sources.ReadJson(file), file);
    const std::string name = WithoutExtension(file);
    Add({name, "Assets/Fonts/" + WithoutFolder(name), "Font", name + ".font", font.Read(file), {}, {}});
    const std::string licence = name + "Licence";
    Add({licence,
         "Assets/Fonts/" + WithoutFolder(licence),
         "TextAsset",
         licence + ".txt",
         font.ReadLicence(file),
         {},
         {}});
}

void ItemCollector::AddTemplate(const std::string& file) {
    const std::string name = WithoutExtension(file);
    Add({name,
         "Assets/Templates/" + WithoutFolder(name),
         "ObjectTemplate",
         file,
         _templates.Read(file).dump(),
         {},
         {}});
}

void ItemCollector::AddScene(const std::string& file) {
    const std::string name = WithoutExtension(file);
    const bool isLevel = file.starts_with("levels/");
    const std::string path = (isLevel ? "Assets/Levels/" : "Assets/Scenes/") + WithoutFolder(name);
    Add({name,
         path + std::string(Engine::Bundle::sceneExtension),
         Item::sceneType,
         file,
         _templates.Read(file).dump(),
         {},
         {}});
}

void ItemCollector::AddSettings(const std::string& file) {
    const Json json = _sources.ReadJson(file);
    if (!json.is_object() || !json.contains("type") || !json["type"].is_string()) {
        throw Engine::ContentError(file + ": needs a \"type\"");
    }
    const std::string name = WithoutExtension(file);
    const bool isLevel = file.starts_with("levels/");
    const std::string path =
        (isLevel ? "Assets/Levels/" : "Assets/Settings/") + WithoutFolder(name) + ".asset";
    Add({name, path, json["type"].get<std::string>(), file, json.dump(), {}, {}});
}

void ItemCollector::AddLevelFile(const std::string& file) {
    const bool isScene = file.substr(file.rfind('/') + 1).starts_with("level_");
    isScene ? AddScene(file) : AddSettings(file);
}

void ItemCollector::ListLevels() {
    const auto expectFile = [&](const std::string& folder, const std::string& file) {
        if (!_sources.Has(fmt::format("{}/{}.json", folder, file)))
            _errors.push_back(fmt::format("{}: there is no {}.json", folder, file));
    };
    std::set<std::string> folders;
    for (auto& folder : _sources.FoldersIn("levels")) {
        const std::string number = WithoutFolder(folder);
        folders.insert(number);
        expectFile(folder, "level_" + number);
        expectFile(folder, "Level" + number + "Settings");
    }
    int count = 0;
    while (folders.contains(std::to_string(count))) ++count;
    const std::string name = "levels/list";
    const int lengthPack = _plan.packs.levels > 0 ? _plan.packs.levels : std::max(count, 1);
    const Json list{{"type", "LevelList"}, {"Count", count}, {"LengthPack", lengthPack}};
    Add({name, "Assets/Levels/list.asset", "LevelList", name + ".json", list.dump(), {}, {}});
}

void ItemCollector::AddText(const std::string& file) {
    const Json texts = _sources.ReadJson(file);
    if (!texts.is_object()) throw Engine::ContentError(file + ": has to be a table of texts");
    for (auto& [key, text] : texts.items()) {
        if (!text.is_string()) throw Engine::ContentError(fmt::format("{}: {}: has to be a text", file, key));
    }
    const std::string name = WithoutExtension(file);
    const std::string language = WithoutFolder(name);
    const Json record{{"type", "LocalizationAsset"}, {"Id", language}, {"Texts", texts}};
    Add({name, "Assets/Texts/" + language, "LocalizationAsset", file, record.dump(), {}, {}});
    _languages.emplace_back(file, texts);
}

// Every language has to say the same things, with the same placeholders in them.
void ItemCollector::CompareLanguages() {
    for (auto& [file, texts] : _languages) {
        for (auto& [otherFile, otherTexts] : _languages) {
            for (auto& [key, text] : otherTexts.items()) {
                if (!texts.contains(key)) {
                    _errors.push_back(fmt::format("{}: {}: is missing, {} has it", file, key, otherFile));
                } else if (PlaceholdersOf(texts[key]) != PlaceholdersOf(text) && file < otherFile) {
                    _errors.push_back(
                        fmt::format("{}: {}: other placeholders than in {}", file, key, otherFile));
                }
            }
        }
    }
}

}  // namespace Content
