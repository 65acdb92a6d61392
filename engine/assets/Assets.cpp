/*
 * Keeps the open bundles and hands out what is in them. Loading has two halves: Unpack reads an
 * entry on another thread, and Finish turns the result into the asset in a delivery that the
 * background work gives back. The asset is kept in its bundle's slot, where further requests find
 * it. Atlases also stand in a table by tag, so that sprites can be given out before their atlas
 * has arrived. Bundles opened later hide the paths of earlier ones, and ReleaseUnused drops what
 * only this class still holds.
 */
#include "engine/assets/Assets.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>
#include <utility>

#include "engine/assets/Archive.h"
#include "engine/assets/AtlasFile.h"
#include "engine/async/BackgroundWork.h"
#include "engine/base/ContentError.h"
#include "engine/base/Log.h"
#include "engine/fields/AssetType.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/scene/ObjectTemplate.h"

namespace Engine {

namespace {

constexpr std::string_view atlasType = "SpriteAtlas";

// Takes the part after the last slash up to the first dot behind it: "art/ui.main.json" gives
// "ui".
std::string_view ShortName(std::string_view path) {
    const auto slash = path.rfind('/');
    if (slash != path.npos) path.remove_prefix(slash + 1);
    return path.substr(0, path.find('.'));
}

// Atlases are compared by name because they do not go through the AssetType registry. A type that
// the registry does not know matches nothing.
bool IsOfType(const BundleManifest::Asset& entry, std::type_index type) {
    if (type == typeid(SpriteAtlas)) return entry.type == atlasType;
    const auto* known = AssetType::Find(type);
    return known && known->name == entry.type;
}

std::string Place(const Archive& archive, const std::string& entry) {
    return archive.File().filename().string() + "/" + entry;
}

BundleManifest ReadManifest(const Archive& archive) {
    return BundleManifest::Parse(archive.Read(BundleManifest::entryName),
                                 Place(archive, BundleManifest::entryName));
}

// Runs `work`; what it throws comes back in words. Content readers may run out of memory on hostile input.
template <class Work>
std::string ErrorOf(const Work& work) {
    try {
        work();
        return {};
    } catch (const std::exception& error) {
        // An empty string means success to the callers, so an exception without words still needs
        // some.
        return *error.what() ? error.what() : "unknown error";
    }
}

std::shared_ptr<const ObjectTemplate> ReadScene(const Archive& archive, const std::string& file) {
    return ObjectTemplate::Parse(archive.Read(file), Place(archive, file));
}

}  // namespace

// What another thread made of an asset's bytes.
struct Assets::Unpacked {
    // Empty for an atlas and after a failure. Finish calls it with the Assets, which the reading
    // thread must not touch.
    AssetFinish finish;
    std::shared_ptr<LoadedAtlas> atlas;
    std::string error;
};

Assets::Assets(BackgroundWork& background, AsyncOperations& operations)
    : _background(background), _operations(operations) {}

Assets::~Assets() = default;

// ---- Bundles

AsyncResult<BundlePtr> Assets::Open(const std::filesystem::path& file) {
    AsyncSource<BundlePtr> source(_operations);
    // The work uses only the file and its own results. `this` is not touched before the delivery
    // has seen that the Assets are still alive.
    _background.Start([this, file, source, life = _lifetime.GetToken()]() -> BackgroundWork::Delivery {
        std::shared_ptr<const Archive> archive;
        auto manifest = std::make_shared<BundleManifest>();
        const std::string error = ErrorOf([&] {
            archive = std::make_shared<Archive>(file);
            *manifest = ReadManifest(*archive);
        });
        return [this, source, life, archive, manifest, error]() mutable {
            if (!life.IsAlive()) return;
            if (error.empty()) return source.Complete(Add(std::move(archive), std::move(*manifest)));
            Log::Warning("Cannot open bundle {}", error);
            source.Fail(error);
        };
    });
    return source.Operation();
}

// Unlike Open it lets ContentError through to the caller and logs nothing.
BundlePtr Assets::OpenNow(const std::filesystem::path& file) {
    auto archive = std::make_shared<Archive>(file);
    auto manifest = ReadManifest(*archive);
    return Add(std::move(archive), std::move(manifest));
}

// Opening a file again closes the bundle made from it before, so whoever still holds that one
// finds it empty. Paths are compared as they are written: two spellings of one file count as two
// bundles.
BundlePtr Assets::Add(std::shared_ptr<const Archive> archive, BundleManifest manifest) {
    const auto before = std::find_if(_bundles.begin(), _bundles.end(),
                                     [&](auto& bundle) { return bundle->File() == archive->File(); });
    if (before != _bundles.end()) Close(**before);
    auto bundle = std::make_shared<Bundle>(*this, std::move(archive), std::move(manifest));
    _bundles.push_back(bundle);
    // The new bundle may have atlases whose sprites were given out before it was opened.
    AskForMissingAtlases();
    return bundle;
}

BundlePtr Assets::Share(const Bundle& bundle) const {
    const auto found =
        std::find_if(_bundles.begin(), _bundles.end(), [&](auto& open) { return open.get() == &bundle; });
    return found == _bundles.end() ? nullptr : *found;
}

// Takes the bundle off the list and empties its slots before anyone is told, so that a callback
// which asks again finds neither. Holders of the pointer keep an empty bundle.
void Assets::Close(const Bundle& bundle) {
    // Keeps the bundle alive to the end of the method, even if the list held the last pointer.
    const BundlePtr open = Share(bundle);
    if (!open) return;
    std::erase(_bundles, open);
    const auto slots = std::exchange(open->_slots, {});
    for (auto& [name, slot] : slots) {
        Settle(*slot, nullptr, open->File().string() + " was unloaded");
        // Without its entry in the table the atlas counts as never asked for, and the next request
        // for one of its sprites starts afresh.
        std::erase_if(_atlases, [&slot = slot](auto& atlas) {
            return slot->asset && atlas.second.sprites == slot->asset;
        });
    }
    open->_manifest = {};
    open->_archive = nullptr;
}

// Goes from the newest bundle to the oldest, so a bundle opened later can replace single assets of
// an earlier one.
Assets::FoundAsset Assets::FindSlot(std::string_view path) const {
    for (auto bundle = _bundles.rbegin(); bundle != _bundles.rend(); ++bundle) {
        if (auto* slot = (*bundle)->FindSlot(path)) return {bundle->get(), slot};
    }
    return {};
}

// ---- Single assets

AsyncResult<std::shared_ptr<const void>> Assets::Load(std::type_index type, std::string_view path) {
    const auto found = FindSlot(path);
    if (found.bundle) return found.bundle->Load(type, path);
    AsyncSource<std::shared_ptr<const void>> source(_operations);
    source.Fail(fmt::format("No open bundle has {}", path));
    return source.Operation();
}

// Uses nothing but its arguments, as Start runs it on another thread. Errors are not thrown but
// come back in the result.
Assets::Unpacked Assets::Unpack(std::shared_ptr<const Archive> archive, const BundleManifest::Asset& entry) {
    Unpacked unpacked;
    unpacked.error = ErrorOf([&] {
        if (entry.type == atlasType) {
            unpacked.atlas = std::make_shared<LoadedAtlas>(archive, entry.file);
            return;
        }
        const auto* type = AssetType::Find(entry.type);
        if (!type) throw ContentError(fmt::format("{}: nothing reads a {}", entry.name, entry.type));
        unpacked.finish = type->read({Place(*archive, entry.file), archive->Read(entry.file)});
    });
    return unpacked;
}

std::shared_ptr<const void> Assets::Finish(const BundleManifest::Asset& entry, Unpacked& unpacked) {
    if (unpacked.atlas) {
        // The pictures move into the atlas object that the table already has. Sprites taken from
        // it earlier belong to that same object, so it must not be replaced by a new one.
        Atlas& atlas = AtlasOf(std::string(ShortName(entry.name)));
        unpacked.atlas->MoveTo(*atlas.sprites);
        atlas.isAskedFor = atlas.isLoaded = true;
        return atlas.sprites;
    }
    // Unpack has failed, and its error already says why.
    if (!unpacked.finish) return nullptr;
    std::vector<std::string> errors;
    std::shared_ptr<const void> asset;
    unpacked.error = ErrorOf([&] { asset = unpacked.finish(*this, errors); });
    for (auto& error : errors) Log::Error("{}", error);
    // Single errors are logged and the asset is still used. Once the list is as long as
    // mostContentErrors, the asset is given up.
    if (errors.size() >= mostContentErrors) asset = nullptr;
    if (!asset && unpacked.error.empty()) unpacked.error = entry.name + " is damaged";
    return asset;
}

// The list is taken out before the calls, since a callback may ask for the same slot again and
// would otherwise add to the list that is being walked.
void Assets::Settle(Bundle::Slot& slot, std::shared_ptr<const void> asset, const std::string& error) {
    for (auto& loaded : std::exchange(slot.waiting, {})) loaded(asset, error);
}

// Calls `loaded` at once if the asset is there, and otherwise when the delivery comes. Callers
// must be ready for both.
void Assets::Start(Bundle& bundle, Bundle::Slot& slot, Bundle::Loaded loaded) {
    if (slot.asset) return loaded(slot.asset, {});
    slot.waiting.push_back(std::move(loaded));
    // Only the first in the queue starts the work. Of three requests in a row, the second and
    // third find a size of 2 and 3 and just wait for the same result.
    if (slot.waiting.size() > 1) return;

    const auto life = _lifetime.GetToken();
    // Closing a bundle clears its manifest and lets go of its archive, so the work takes a copy of
    // the entry and its own hold on the archive. The bundle itself is held weakly, so that work
    // under way does not keep it.
    _background.Start([this, life, archive = bundle._archive, entry = *slot.entry,
                       open = std::weak_ptr(Share(bundle))]() -> BackgroundWork::Delivery {
        auto unpacked = std::make_shared<Unpacked>(Unpack(archive, entry));
        return [this, life, unpacked, entry, open] {
            const BundlePtr bundle = life.IsAlive() ? open.lock() : nullptr;
            // Whoever waited was told when the bundle was unloaded.
            auto* slot = bundle ? bundle->FindSlot(entry.path) : nullptr;
            if (!slot) return;
            // FindAsset may have read the asset in the meantime. The first one stays, so that
            // there are not two objects for one path.
            if (!slot->asset) slot->asset = Finish(entry, *unpacked);
            if (!slot->asset) Log::Error("{}", unpacked->error);
            Settle(*slot, slot->asset, unpacked->error);
        };
    });
}

// Calls `loaded` once, when all names are settled. The list follows the order of arrival, not that
// of the names; a failure leaves a null in it, and one more null comes from the last line. Two
// names make a count of 3, so progress goes 1/3, 2/3, 1. Without names, `loaded` is called before
// this returns.
void Assets::LoadAll(const std::vector<std::string>& names, AllLoaded loaded,
                     std::function<void(float part)> progress) {
    struct Gathering {
        std::size_t count;
        AllLoaded loaded;
        std::function<void(float)> progress;
        std::vector<std::shared_ptr<const void>> assets = {};
        void Add(std::shared_ptr<const void> asset) {
            assets.push_back(std::move(asset));
            if (progress) progress(static_cast<float>(assets.size()) / static_cast<float>(count));
            if (assets.size() == count) loaded(std::move(assets));
        }
    };
    // The one more keeps it from ending while it is being filled.
    auto gathering =
        std::make_shared<Gathering>(Gathering{names.size() + 1, std::move(loaded), std::move(progress)});
    for (auto& name : names) {
        const auto found = FindSlot(name);
        if (found.slot) {
            Start(*found.bundle, *found.slot,
                  [gathering](auto asset, auto&) { gathering->Add(std::move(asset)); });
        } else {
            Log::Error("No open bundle has {}", name);
            gathering->Add(nullptr);
        }
    }
    gathering->Add(nullptr);
}

// Loads what the entry needs first and then the entry itself. LoadAll starts the names in that
// list and does not follow their own needs.
void Assets::Load(Bundle& bundle, std::type_index type, std::string_view path, Bundle::Loaded loaded) {
    auto* slot = bundle.FindSlot(path);
    if (!slot) return loaded(nullptr, fmt::format("{} has no {}", bundle.File().string(), path));
    if (!IsOfType(*slot->entry, type)) {
        return loaded(nullptr, fmt::format("{} is a {}, not a {}", path, slot->entry->type, TypeName(type)));
    }
    LoadAll(slot->entry->needs, [this, open = std::weak_ptr(Share(bundle)), path = slot->entry->path,
                                 loaded = std::move(loaded)](auto) {
        // The bundle may have been closed while the needs were loading, so the slot is looked up
        // again by a copied path.
        const BundlePtr bundle = open.lock();
        auto* slot = bundle ? bundle->FindSlot(path) : nullptr;
        slot ? Start(*bundle, *slot, loaded) : loaded(nullptr, path + " was unloaded");
    });
}

// Answers at once. A sprite or an atlas may be given out before its pictures are there; anything
// else is read on the calling thread, which waits for it. After a failure the slot stays empty,
// and the next call tries again.
std::shared_ptr<const void> Assets::FindAsset(std::type_index type, const std::string& path) {
    if (type == typeid(Sprite)) return FindSprite(path);
    if (type == typeid(SpriteAtlas)) return FindAtlas(path);
    const auto [bundle, slot] = FindSlot(path);
    if (!slot || !IsOfType(*slot->entry, type)) return nullptr;
    if (!slot->asset) {
        Unpacked unpacked = Unpack(bundle->_archive, *slot->entry);
        slot->asset = Finish(*slot->entry, unpacked);
        if (!slot->asset) Log::Error("{}", unpacked.error);
    }
    return slot->asset;
}

// ---- Atlases

Assets::Atlas& Assets::AtlasOf(const std::string& tag) {
    Atlas& atlas = _atlases[tag];
    if (!atlas.sprites) atlas.sprites = std::make_shared<SpriteAtlas>();
    return atlas;
}

// The part before the first slash is the tag, the rest the name: "ui/buttons/ok" is "buttons/ok"
// in the atlas "ui". Without a slash there is no sprite.
std::shared_ptr<const void> Assets::FindSprite(const std::string& path) {
    const auto slash = path.find('/');
    if (slash == path.npos) return nullptr;
    const std::string tag = path.substr(0, slash);
    const std::string_view name = std::string_view(path).substr(slash + 1);
    Atlas& atlas = AtlasOf(tag);
    if (atlas.isLoaded) return atlas.sprites->Find(name);
    // Taken from the atlas object that Finish fills later, so the caller can keep it while the
    // atlas is still on its way.
    auto sprite = atlas.sprites->Reference(name);
    AskFor(tag, atlas);
    return sprite;
}

std::shared_ptr<const void> Assets::FindAtlas(const std::string& path) {
    const std::string tag(ShortName(path));
    Atlas& atlas = AtlasOf(tag);
    AskFor(tag, atlas);
    return atlas.sprites;
}

// Asks once for each atlas: first an open bundle that has it and does not bind it late, then the
// handler. If there is neither, the mark stays unset, and AskForMissingAtlases tries again with
// the next bundle or handler.
void Assets::AskFor(const std::string& tag, Atlas& atlas) {
    if (atlas.isAskedFor) return;
    const std::string name = "art/" + tag;
    for (auto& bundle : _bundles) {
        auto* slot = bundle->FindSlot(name);
        if (!slot || slot->entry->isLateBound) continue;
        atlas.isAskedFor = true;
        return Start(*bundle, *slot, [](auto, auto&) {});
    }
    if (!_atlasHandler) return;
    // Set before the call: a handler that opens a bundle right away comes back through
    // AskForMissingAtlases and would be asked for the same tag again.
    atlas.isAskedFor = true;
    _atlasHandler(tag);
}

void Assets::AskForMissingAtlases() {
    // The tags are collected first because AskFor can change the table on its way. Sorting makes
    // the order of requests independent of that of the table.
    std::vector<std::string> tags;
    for (auto& [tag, atlas] : _atlases) {
        if (!atlas.isAskedFor) tags.push_back(tag);
    }
    std::sort(tags.begin(), tags.end());
    for (auto& tag : tags) AskFor(tag, AtlasOf(tag));
}

// Tags that no bundle could serve so far go to the new handler before this returns.
void Assets::SetAtlasHandler(AtlasHandler handler) {
    _atlasHandler = std::move(handler);
    AskForMissingAtlases();
}

// ---- Scenes

Assets::FoundScene Assets::FindScene(std::string_view scene) const {
    // A scene is found by its full path or its short name, in the newest bundle that has it. The
    // entry points into the manifest, so it lasts only until the bundle is closed.
    for (auto bundle = _bundles.rbegin(); bundle != _bundles.rend(); ++bundle) {
        for (auto& entry : (*bundle)->_manifest.scenes) {
            if (entry.path == scene || ShortName(entry.path) == scene) return {bundle->get(), &entry};
        }
    }
    return {};
}

AsyncResult<std::shared_ptr<SceneContent>> Assets::LoadScene(std::string_view scene) {
    AsyncSource<std::shared_ptr<SceneContent>> source(_operations);
    const auto found = FindScene(scene);
    if (!found.entry) {
        source.Fail(fmt::format("No open bundle has the scene {}", scene));
        return source.Operation();
    }
    auto content = std::make_shared<SceneContent>();
    content->name = ShortName(found.entry->path);
    content->path = found.entry->path;
    // Runs when the needs are settled. It has its own copies of the archive pointer and the file
    // name, so the objects can still be read if the bundle is closed meanwhile.
    const auto readObjects = [this, source, content, archive = found.bundle->_archive,
                              file = found.entry->file](std::vector<std::shared_ptr<const void>> assets) {
        // The content holds the assets, which keeps ReleaseUnused from dropping them while the
        // scene is being read.
        content->assets = std::move(assets);
        _background.Start([source, content, archive, file]() -> BackgroundWork::Delivery {
            const std::string error = ErrorOf([&] { content->objects = ReadScene(*archive, file); });
            return [source, content, error]() mutable {
                error.empty() ? source.Complete(content) : source.Fail(error);
            };
        });
    };
    // Progress counts the needs alone. It reaches 1 before the objects are read, so only the end
    // of the operation means that the scene is there.
    LoadAll(found.entry->needs, readObjects, [source](float part) mutable { source.SetProgress(part); });
    return source.Operation();
}

// Reads the objects on the calling thread and throws on failure. The scene's needs are not loaded
// here, and `assets` is not filled.
std::shared_ptr<SceneContent> Assets::LoadSceneNow(std::string_view scene) {
    const auto found = FindScene(scene);
    if (!found.entry) throw ContentError(fmt::format("No open bundle has the scene {}", scene));
    auto content = std::make_shared<SceneContent>();
    content->name = ShortName(found.entry->path);
    content->path = found.entry->path;
    content->objects = ReadScene(*found.bundle->_archive, found.entry->file);
    return content;
}

// ---- Release

bool Assets::IsUnused(const Bundle::Slot& slot) const {
    // While someone waits, the asset is about to be handed out. A count of 1 is the slot's own
    // pointer, so nobody else has the asset.
    if (!slot.asset || !slot.waiting.empty()) return false;
    if (slot.entry->type != atlasType) return slot.asset.use_count() == 1;
    // The table of atlases holds it too.
    return slot.asset.use_count() == 2 && !static_cast<const SpriteAtlas*>(slot.asset.get())->IsInUse();
}

// Only the assets go; the slots stay, so an asset can be loaded again later. The work is done
// before this returns, and the operation it gives back is already complete.
AsyncOperation Assets::ReleaseUnused() {
    bool hasReleased = true;
    // One asset may have held another.
    while (hasReleased) {
        hasReleased = false;
        for (auto& bundle : _bundles) {
            for (auto& [name, slot] : bundle->_slots) {
                if (!IsUnused(*slot)) continue;
                // The table's pointer has to go too, or the atlas would live on there, marked as
                // loaded, and would not be asked for again.
                if (slot->entry->type == atlasType) _atlases.erase(std::string(ShortName(slot->entry->name)));
                slot->asset = nullptr;
                hasReleased = true;
            }
        }
    }
    AsyncSource<void> source(_operations);
    source.Complete();
    return source.Operation();
}

}  // namespace Engine
