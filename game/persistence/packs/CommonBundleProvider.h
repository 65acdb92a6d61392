#pragma once

#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/Forward.h"
#include "engine/assets/Assets.h"
#include "engine/async/Promise.h"
#include "engine/container/Hooks.h"
#include "engine/data/Files.h"
#include "game/persistence/packs/IBundleProvider.h"
#include "game/persistence/packs/ILevelScenes.h"
#include "game/persistence/packs/ResourceGuard.h"

namespace Game::Managers::PackManager {

// Opens the common bundle, once for the run, and hands out its assets; each is loaded once and then kept. It
// also brings the atlases of the interface when the engine meets a scene that shows them.
class CommonBundleProvider final : public IBundleProvider,
                                   public ICommonAssets,
                                   public Engine::IInitializable,
                                   public Engine::IDisposable {
public:
    using AtlasCallback = std::function<void(std::shared_ptr<const Engine::SpriteAtlas>)>;

    CommonBundleProvider(Systems::ResourceGuard& resourceGuard, Engine::Assets& assets,
                         const Engine::AppFolders& folders);

    void HasAsset(const std::string& path, const Engine::Lifetime::Token& owner,
                  std::function<void(bool hasAsset)> callback) override;

    void Initialize() override;
    // Lets go of all assets; what is still being loaded is delivered to nobody.
    void Dispose() override;

    // By tag, "GameUI". Calls back as for any other asset; an unknown tag is ignored.
    void GetAtlas(const std::string& tag, const Engine::Lifetime::Token& owner, AtlasCallback callback);
    void DisposeAtlas(const std::string& tag);

    bool IsReady() const override { return _loadingOps == 0; }

protected:
    void GetAsset(std::type_index type, const std::string& path, const Engine::Lifetime::Token& owner,
                  AssetCallback callback) override;

private:
    struct CachedObject {
        std::type_index type;
        // The guard holds it.
        std::weak_ptr<const void> object;
    };

    void GetCached(const std::string& key, std::type_index type, std::string_view path,
                   const Engine::Lifetime::Token& owner, AssetCallback callback);
    void Load(const Engine::BundlePtr& bundle, const std::string& key, std::type_index type,
              const std::string& path, const Engine::Lifetime::Token& owner, AssetCallback callback);

    Systems::ResourceGuard& _resourceGuard;
    Engine::Assets& _assets;
    std::filesystem::path _file;
    // Null when the bundle cannot be opened.
    Engine::Promise<Engine::BundlePtr> _bundle;
    // Assets by path in lower case, atlases by tag.
    std::unordered_map<std::string, CachedObject> _cachedBundleObject;
    int _loadingOps = 0;
    bool _isDisposed = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::PackManager
