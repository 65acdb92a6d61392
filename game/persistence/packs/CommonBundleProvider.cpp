/*
 * Serves assets and sprite atlases from one common bundle in the streaming assets. Initialize
 * opens the bundle and resolves _bundle; requests wait on it, so they may come before the opening
 * ends. GetAsset and GetAtlas share GetCached, which answers from _cachedBundleObject or goes on
 * to Load. The cache holds weak pointers, while _resourceGuard gets one reference for a cached
 * object, given back by DisposeAtlas or Dispose.
 */
#include "game/persistence/packs/CommonBundleProvider.h"

#include <fmt/format.h>

#include <algorithm>
#include <iterator>

#include "engine/base/Text.h"
#include "engine/render/SpriteAtlas.h"
#include "game/persistence/packs/loading/PackPlatform.h"

namespace Game::Managers::PackManager {
namespace {

struct AtlasPath {
    std::string_view tag;
    std::string_view path;
};
// The capitals in the tags keep them apart from GetAsset's lower-case paths, which are keys of the
// same cache.
constexpr AtlasPath preLoadAtlasNames[] = {
    {"CommonUIHQ", "Assets/Atlases/CommonUI/CommonUIHQ.spriteatlas"},
    {"CommonUI", "Assets/Atlases/CommonUI/CommonUI.spriteatlas"},
    {"GameUI", "Assets/Atlases/GameUI/GameUI.spriteatlas"},
    {"MenuUI", "Assets/Atlases/MenuUI/MenuUI.spriteatlas"},
    {"Environment", "Assets/Atlases/Environment/Environment.spriteatlas"},
    {"Objects", "Assets/Atlases/Objects/Objects.spriteatlas"},
    {"ResourcesUI", "Assets/Atlases/ResourcesUI/ResourcesUI.spriteatlas"},
};

}  // namespace

CommonBundleProvider::CommonBundleProvider(Systems::ResourceGuard& resourceGuard, Engine::Assets& assets,
                                           const Engine::AppFolders& folders)
    : _resourceGuard(resourceGuard),
      _assets(assets),
      _file(folders.streamingAssets / fmt::format("{}_common", PlatformPath())) {
    _bundle.Then([this](const Engine::BundlePtr& bundle) { _resourceGuard.AddReference(bundle); },
                 _lifetime.GetToken());
    // The handler ignores the answer: loading and caching the atlas is the whole effect. It
    // captures `this`, so Dispose has to take it off.
    _assets.SetAtlasHandler([this](const std::string& tag) { GetAtlas(tag, {}, [](const auto&) {}); });
}

void CommonBundleProvider::Initialize() {
    // Raised before the request and lowered first in its callback, so an answer during the call
    // cannot take it below zero.
    ++_loadingOps;
    auto open = _assets.Open(_file);
    open.OnCompleted(
        [this, open] {
            --_loadingOps;
            _bundle.Resolve(open.Result());
        },
        _lifetime.GetToken());
}

void CommonBundleProvider::Dispose() {
    for (auto& [key, cached] : _cachedBundleObject) _resourceGuard.RemoveReference(cached.object.lock());
    _assets.SetAtlasHandler({});
    _isDisposed = true;
}

void CommonBundleProvider::HasAsset(const std::string& path, const Engine::Lifetime::Token& owner,
                                    std::function<void(bool hasAsset)> callback) {
    // A bundle that failed to open gives false. The callback does not use this object, so the
    // owner's token is enough.
    _bundle.Then([path, callback = std::move(callback)](
                     const Engine::BundlePtr& bundle) { callback(bundle && bundle->Contains(path)); },
                 owner);
}

void CommonBundleProvider::GetAsset(std::type_index type, const std::string& path,
                                    const Engine::Lifetime::Token& owner, AssetCallback callback) {
    // Spellings that differ in case share one entry: "UI/A.png" and "ui/a.PNG" both become
    // "ui/a.png".
    const std::string key = Engine::ToLower(path);
    GetCached(key, type, key, owner, std::move(callback));
}

void CommonBundleProvider::GetAtlas(const std::string& tag, const Engine::Lifetime::Token& owner,
                                    AtlasCallback callback) {
    const auto* known = std::find_if(std::begin(preLoadAtlasNames), std::end(preLoadAtlasNames),
                                     [&](auto& atlas) { return atlas.tag == tag; });
    // No callback follows for a tag outside the table.
    if (known == std::end(preLoadAtlasNames)) return;
    GetCached(tag, typeid(Engine::SpriteAtlas), known->path, owner,
              [callback = std::move(callback)](const std::shared_ptr<const void>& atlas) {
                  callback(std::static_pointer_cast<const Engine::SpriteAtlas>(atlas));
              });
}

void CommonBundleProvider::DisposeAtlas(const std::string& tag) {
    const auto cached = _cachedBundleObject.find(tag);
    if (cached == _cachedBundleObject.end()) return;
    // Gives back the reference taken in Load; with the entry erased, the next request for the tag
    // loads the atlas again.
    _resourceGuard.RemoveReference(cached->second.object.lock());
    _cachedBundleObject.erase(cached);
}

void CommonBundleProvider::GetCached(const std::string& key, std::type_index type, std::string_view path,
                                     const Engine::Lifetime::Token& owner, AssetCallback callback) {
    if (const auto cached = _cachedBundleObject.find(key); cached != _cachedBundleObject.end()) {
        // It may have gone with its atlas.
        if (auto object = cached->second.object.lock()) {
            // This answer comes during the call, unlike one that needs a load. An object cached
            // under another type gives null and is not loaded again.
            return callback(cached->second.type == type ? object : nullptr);
        }
        // A stale entry would make try_emplace in Load fail, and the new object would be neither
        // cached nor referenced.
        _cachedBundleObject.erase(cached);
    }
    _bundle.Then(
        [this, key, type, path = std::string(path), owner,
         callback = std::move(callback)](const Engine::BundlePtr& bundle) {
            // In these three cases the caller gets no callback.
            if (_isDisposed || !bundle || !bundle->Contains(path)) return;
            Load(bundle, key, type, path, owner, callback);
        },
        _lifetime.GetToken());
}

void CommonBundleProvider::Load(const Engine::BundlePtr& bundle, const std::string& key, std::type_index type,
                                const std::string& path, const Engine::Lifetime::Token& owner,
                                AssetCallback callback) {
    ++_loadingOps;
    auto load = bundle->Load(type, path);
    load.OnCompleted(
        [this, load, key, type, owner, callback = std::move(callback)] {
            --_loadingOps;
            if (_isDisposed) return;
            const auto& object = load.Result();
            // Two loads of one key can run at once: the first to finish is cached and referenced,
            // the other just goes to its caller. A null result is not cached, so a later request
            // tries again.
            if (object && _cachedBundleObject.try_emplace(key, CachedObject{type, object}).second) {
                _resourceGuard.AddReference(object);
            }
            // The owner is checked here and not by the token below, so the object is cached even
            // if the asker is gone.
            if (owner.IsAlive()) callback(object);
        },
        _lifetime.GetToken());
}

}  // namespace Game::Managers::PackManager
