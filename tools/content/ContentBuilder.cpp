/*
 * Checks the content against the plan in bundles.json and packs it into archives for the game and
 * the pack server. Check reads the plan, collects and checks the items and sorts them into
 * bundles; Build starts with Check and writes only if that found no errors. The bundles hold
 * pointers into `_items`, so they are of use only until the items are collected again. The
 * collector, the checker and the methods here add to one list of errors, so that a single run can
 * report several.
 */
#include "tools/content/ContentBuilder.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <iterator>
#include <map>
#include <nlohmann/json.hpp>

#include "engine/assets/ArchiveWriter.h"
#include "engine/assets/AtlasFile.h"
#include "engine/assets/BundleManifest.h"
#include "engine/base/ContentError.h"
#include "engine/data/Encoding.h"
#include "engine/data/Files.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/FieldWriter.h"
#include "engine/fields/JsonText.h"
#include "game/records/GoalDefinition.h"
#include "tools/content/ItemChecker.h"
#include "tools/content/ItemCollector.h"
#include "tools/content/Parallel.h"

namespace Content {

using Game::Managers::LevelSettingsManager::GoalDefinition;

namespace {

constexpr const char* planFile = "bundles.json";

// Of "levels/12/level_12B": 12. None when the folder is no number.
std::optional<int> LevelOf(const std::string& name) {
    constexpr std::string_view folder = "levels/";
    int level = 0;
    // A name shorter than the folder is read from its end, where no number is found, so the
    // pointer stays within the string.
    const char* begin = name.data() + std::min(folder.size(), name.size());
    const char* end = name.data() + name.size();
    const auto read = std::from_chars(begin, end, level);
    // A slash has to follow the number, so "levels/12" and "levels/12a/x" are no levels. The end
    // is compared before the character there is looked at.
    if (!name.starts_with(folder) || read.ec != std::errc() || read.ptr == end || *read.ptr != '/')
        return std::nullopt;
    return level;
}

void WriteIfChanged(const std::filesystem::path& file, const std::string& bytes) {
    // A missing file reads as nothing, which differs even from empty bytes, so it is written in
    // that case too.
    if (Engine::Files::Read(file) == bytes) return;
    if (!Engine::Files::Write(file, bytes)) throw Engine::ContentError(file.string() + ": cannot be written");
}

}  // namespace

// The later members are made from `_folders`, not from the parameter, which has been moved from by
// then. So `_folders` has to be declared before them.
ContentBuilder::ContentBuilder(BuildFolders folders, Engine::NamesInCode::List inCode)
    : _folders(std::move(folders)),
      _inCode(std::move(inCode)),
      _sources(_folders.content),
      _cache(_folders.cache) {}

std::vector<std::string> ContentBuilder::Check() {
    // Starts afresh, so that a second call does not repeat the errors of the first.
    _errors.clear();
    try {
        _plan = Engine::ReadPlainRecord<ContentPlan>(_sources.ReadJson(planFile), planFile);
    } catch (const Engine::ContentError& error) {
        // Without a plan there is nothing to compare the content with, so this error is returned
        // alone.
        return {error.what()};
    }
    ItemCollector collector(_sources, _plan, _cache, _errors);
    _items = collector.Collect();
    // All that refers to a broken file would seem to be wrong, too.
    if (collector.HasBrokenFiles()) return _errors;
    ItemChecker(_items, _errors).CheckAll(_inCode);
    // Fills `_bundles`, which CheckLevelPictures and Build go through, and adds its own errors for
    // names and needs that the plan does not meet.
    PlanBundles();
    // What follows reads only what was found to be in order.
    if (!_errors.empty()) return _errors;
    CheckVersion();
    CheckLevelPictures();
    return _errors;
}

// The game asks the pack server for the folder of its own version.
void ContentBuilder::CheckVersion() {
    const auto release = _items.find("templates/Release");
    if (release == _items.end()) return;
    const auto json = nlohmann::json::parse(release->second.bytes);
    for (auto& component : json.value("components", nlohmann::json::array())) {
        if (component["type"] != "VersionManagerInstaller") continue;
        // A component without a version counts as an empty one and is reported, unless the plan's
        // is empty as well.
        const std::string version = component.value("/Version/Version"_json_pointer, "");
        if (version == _plan.packs.version) continue;
        _errors.push_back(fmt::format("{}: packs.version: is {}, but {} says {}", planFile,
                                      _plan.packs.version, release->second.file, version));
    }
}

std::set<std::string> ContentBuilder::PicturesOf(const std::string& atlas) const {
    std::set<std::string> names;
    const auto item = _items.find(atlas);
    // An unknown atlas has no pictures, so the callers report the missing picture instead of
    // failing here.
    if (item == _items.end()) return names;
    const auto json = Engine::ParseJson(item->second.bytes, atlas);
    for (auto& sprite : Engine::ReadPlainRecord<Engine::AtlasFile>(json, atlas).sprites)
        names.insert(sprite.name);
    return names;
}

void ContentBuilder::CheckLevelPictures() {
    // Both bundles of a pack carry its number, so for a level's settings it makes no difference in
    // which of them a picture lies.
    std::set<std::pair<int, std::string>> packed;
    for (auto& bundle : _bundles) {
        for (auto* item : bundle.items) packed.emplace(bundle.pack, item->name);
    }
    const auto icons = PicturesOf("art/ResourcesUI");
    for (auto& [pack, name] : packed) {
        const Item& item = _items.at(name);
        if (item.type != "LevelSettings") continue;
        const auto settings = nlohmann::json::parse(item.bytes);
        for (const std::string goal : settings.value("GoalDefinitions", nlohmann::json::array())) {
            const std::string icon = GoalDefinition(goal).Icon;
            if (!icon.empty() && !icons.contains(icon))
                _errors.push_back(fmt::format("{}.GoalDefinitions: there is no icon {}", item.file, icon));
        }
        const std::string comics = settings.value("ComicsName", "");
        // "comics7" stands in the atlas "comics-7", in the level's own pack or in the first one.
        std::string atlas = "art/" + comics;
        // The hyphen goes behind the last character that is no digit: in "art/comics7" that is the
        // "s" at 9, so it is inserted at 10. The leading "art/" makes sure that there is such a
        // character, also for a level without comics, whose result is not used.
        atlas.insert(atlas.find_last_not_of("0123456789") + 1, "-");
        const bool isPacked = packed.contains({pack, atlas}) || packed.contains({1, atlas});
        if (!comics.empty() && !(isPacked && PicturesOf(atlas).contains(comics)))
            _errors.push_back(
                fmt::format("{}.ComicsName: the level's pack has no picture {}", item.file, comics));
    }
}

// ---- What goes where

void ContentBuilder::AddItems(Bundle& bundle, const std::vector<std::string>& names) {
    for (auto& name : names) {
        const bool isFolder = name.ends_with("/*");
        const std::string_view folder = std::string_view(name).substr(0, name.size() - (isFolder ? 1 : 0));
        const std::size_t before = bundle.items.size();
        for (auto& [itemName, item] : _items) {
            const bool isMeant = isFolder ? itemName.starts_with(folder) : itemName == name;
            // An item that is both named and in a named folder goes into the bundle once.
            const bool isIn =
                std::find(bundle.items.begin(), bundle.items.end(), &item) != bundle.items.end();
            if (isMeant && !isIn) bundle.items.push_back(&item);
        }
        if (!isFolder && bundle.items.size() == before) {
            _errors.push_back(fmt::format("{}: {}: there is no \"{}\"", planFile, bundle.file, name));
        }
    }
}

void ContentBuilder::PlanBundles() {
    _bundles.clear();
    for (auto& [file, plan] : _plan.bundles) {
        Bundle bundle;
        bundle.file = file;
        AddItems(bundle, plan.items);
        bundle.lateBound.insert(plan.lateBound.begin(), plan.lateBound.end());
        _bundles.push_back(std::move(bundle));
    }
    PlanPacks();
    // Comes last, as a need may also be met by one of the packs.
    CheckNeeds();
}

void ContentBuilder::CheckNeeds() {
    std::set<std::string> bundled;
    for (auto& bundle : _bundles) {
        for (auto* item : bundle.items) bundled.insert(item->name);
    }
    for (auto& [name, item] : _items) {
        for (auto& need : item.needs) {
            // Being in some bundle is enough, whichever it is. The needs of an item that is in no
            // bundle are not looked at.
            if (!bundled.contains(name) || bundled.contains(need)) continue;
            _errors.push_back(
                fmt::format("{}: no bundle holds {}, which {} needs", planFile, need, item.file));
        }
    }
}

// Each level goes into the pack of its number: the scenes into one bundle, the settings into another.
void ContentBuilder::PlanPacks() {
    // Needs the item "levels/list" with a LengthPack other than zero, as the level is divided by
    // it.
    const int lengthPack = nlohmann::json::parse(_items.at("levels/list").bytes)["LengthPack"];
    std::map<int, std::pair<Bundle, Bundle>> packs;
    for (auto& [name, item] : _items) {
        const auto level = LevelOf(name);
        if (!level) continue;
        // Whole division: with a LengthPack of 30, levels 0 to 29 go into pack 1 and level 30
        // begins pack 2.
        auto& [scenes, settings] = packs[*level / lengthPack + 1];
        (item.type == Item::sceneType ? scenes : settings).items.push_back(&item);
    }
    for (auto& [number, bundles] : packs) {
        auto& [scenes, settings] = bundles;
        scenes.pack = settings.pack = number;
        // Set before AddItems, which names the file in its errors. On android, pack 2 becomes
        // "android/levelpack2" and "android/levelpack2_settings".
        scenes.file = fmt::format("{}/levelpack{}", _plan.packs.platform, number);
        settings.file = scenes.file + "_settings";
        // The list in the plan begins with pack 1 at index 0. A pack beyond its end gets no more
        // items, and an entry for a pack without levels is not used.
        const auto more = static_cast<std::size_t>(number - 1);
        if (more < _plan.packs.settings.size()) AddItems(settings, _plan.packs.settings[more]);
        _bundles.push_back(std::move(scenes));
        _bundles.push_back(std::move(settings));
    }
}

std::set<std::string> ContentBuilder::FindLateBound() const {
    std::set<std::string> late;
    std::set<std::string> direct;
    for (auto& bundle : _bundles) {
        for (auto* item : bundle.items)
            (bundle.lateBound.contains(item->name) ? late : direct).insert(item->name);
    }
    // One bundle that holds an item directly is enough to make it direct: if it is late bound in
    // one and plain in another, it is in both sets and is taken out here.
    for (auto& name : direct) late.erase(name);
    return late;
}

// ---- Writing

std::vector<std::string> ContentBuilder::Build() {
    if (auto errors = Check(); !errors.empty()) return errors;
    // Found once before the tasks start, since it depends on all bundles; the tasks then only read
    // it.
    const auto lateBound = FindLateBound();
    // One element for each bundle, so that the tasks do not write to the same one. WriteServer
    // relies on the same order to match the bytes to their bundles.
    std::vector<std::string> packed(_bundles.size());
    ForEachParallel(_bundles.size(), [&](std::size_t i) {
        packed[i] = Pack(_bundles[i], lateBound);
        // The first pack ships with the game.
        if (_bundles[i].pack <= 1) WriteIfChanged(_folders.out / _bundles[i].file, packed[i]);
    });
    if (_folders.packs) WriteServer(packed);
    return {};
}

std::string ContentBuilder::Pack(const Bundle& bundle, const std::set<std::string>& lateBound) {
    Engine::BundleManifest manifest;
    manifest.format = Engine::BundleManifest::currentFormat;
    Engine::ArchiveWriter archive;
    for (auto* item : bundle.items) {
        std::vector<std::string> needs;
        // Leaves out the needs that are late bound everywhere. set_difference wants both sides
        // sorted; `lateBound` is a set, so the needs of an item have to be in the same order.
        std::set_difference(item->needs.begin(), item->needs.end(), lateBound.begin(), lateBound.end(),
                            std::back_inserter(needs));
        if (item->type == Item::sceneType) {
            manifest.scenes.push_back({item->path, item->file, needs});
        } else {
            // The last value asks this bundle alone. An item late bound here but direct elsewhere
            // is still marked, though the needs of others go on listing it.
            manifest.assets.push_back({item->path, item->name, item->type, item->file, needs,
                                       bundle.lateBound.contains(item->name)});
        }
    }
    archive.Add(Engine::BundleManifest::entryName, Engine::FieldWriter::Write(manifest).dump());
    for (auto* item : bundle.items) {
        archive.Add(item->file, item->bytes);
        for (auto& [file, bytes] : item->otherFiles) archive.Add(file, bytes);
    }
    return archive.Finish();
}

// VERSION/PLATFORM/levelpackN, its settings, and digests and sizes of both; and the files of content/server,
// of which those in "version" belong to this version.
void ContentBuilder::WriteServer(const std::vector<std::string>& packed) const {
    // Build calls this only when a folder for the packs is given; without one there is nothing to
    // dereference.
    const auto version = *_folders.packs / _plan.packs.version;
    std::map<int, std::string> digests;
    for (std::size_t i = 0; i < packed.size(); ++i) {
        // Bundles without a pack number go out with the game alone, through Build.
        if (_bundles[i].pack == 0) continue;
        const auto file = version / _bundles[i].file;
        WriteIfChanged(file, packed[i]);
        // One line for each file, with its name without the platform, its digest and its size in
        // bytes, the scenes before the settings as PlanPacks added them.
        digests[_bundles[i].pack] += fmt::format("{}:{}:{}\n", file.filename().string(),
                                                 Engine::ToHex(Engine::Md5(packed[i])), packed[i].size());
    }
    // Written after the bundles, so that a bundle that cannot be written ends the run before the
    // digests change.
    for (auto& [pack, text] : digests) {
        WriteIfChanged(version / _plan.packs.platform / fmt::format("levelpack{}_checksum", pack), text);
    }
    for (auto& file : _sources.FilesBelow("server", "")) {
        const std::filesystem::path path = std::filesystem::path(file).lexically_relative("server");
        // Compares the whole first part of the path: "server/version/a.json" goes to a.json in the
        // folder of this version, while "server/versions.json" lands beside the version folders.
        const bool isOfVersion = *path.begin() == "version";
        WriteIfChanged(isOfVersion ? version / path.lexically_relative("version") : *_folders.packs / path,
                       _sources.Read(file));
    }
}

}  // namespace Content
