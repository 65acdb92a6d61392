/*
 * Keeps the index of one open bundle and passes the work on to `Assets`. The constructor makes a
 * slot for each manifest entry; lookups lower the letter case of what they are given, just as the
 * keys were lowered.
 */
#include "engine/assets/Bundle.h"

#include <algorithm>
#include <utility>

#include "engine/assets/Archive.h"
#include "engine/assets/Assets.h"
#include "engine/base/Text.h"

namespace Engine {

// `_file` is declared before `_archive`, so the path is read before the archive is moved away.
Bundle::Bundle(Assets& assets, std::shared_ptr<const Archive> archive, BundleManifest manifest)
    : _assets(assets), _file(archive->File()), _archive(std::move(archive)), _manifest(std::move(manifest)) {
    for (auto& entry : _manifest.assets) {
        auto slot = std::make_shared<Slot>();
        // Points into `_manifest.assets`, which must not grow or be replaced while slots are in
        // use.
        slot->entry = &entry;
        // Both keys share one slot, so an asset is loaded once whichever way it is asked for.
        // `emplace` keeps the first slot when a key comes twice.
        _slots.emplace(ToLower(entry.path), slot);
        _slots.emplace(ToLower(entry.name), slot);
    }
}

Bundle::~Bundle() = default;

std::vector<std::string> Bundle::ScenePaths() const {
    std::vector<std::string> paths;
    for (auto& scene : _manifest.scenes) paths.push_back(scene.path);
    return paths;
}

std::vector<std::string> Bundle::AssetNames() const {
    std::vector<std::string> paths;
    for (auto& asset : _manifest.assets) paths.push_back(asset.path);
    return paths;
}

Bundle::Slot* Bundle::FindSlot(std::string_view pathOrName) const {
    const auto found = _slots.find(ToLower(pathOrName));
    return found == _slots.end() ? nullptr : found->second.get();
}

void Bundle::Load(std::type_index type, std::string_view path, Loaded loaded) {
    _assets.Load(*this, type, path, std::move(loaded));
}

AsyncResult<std::shared_ptr<const void>> Bundle::Load(std::type_index type, std::string_view path) {
    AsyncSource<std::shared_ptr<const void>> source(Operations());
    // The callback holds a copy of the source: if it is dropped uncalled, the operation fails
    // instead of staying open.
    Load(type, path, [source](std::shared_ptr<const void> asset, const std::string& error) mutable {
        asset ? source.Complete(std::move(asset)) : source.Fail(error);
    });
    return source.Operation();
}

AsyncOperations& Bundle::Operations() const {
    return _assets._operations;
}

void Bundle::Unload() {
    _assets.Close(*this);
}

}  // namespace Engine
