#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/assets/Bundle.h"
#include "engine/fields/Asset.h"

namespace Engine {

class BackgroundWork;
class LoadedAtlas;
class ObjectTemplate;
class SpriteAtlas;

// A scene as a bundle describes it, ready to be built.
struct SceneContent {
    // "level_12B"
    std::string name;
    std::string path;
    std::shared_ptr<const ObjectTemplate> objects;
    // What the scene will ask for, kept until it does.
    std::vector<std::shared_ptr<const void>> assets;
};

// All bundles that are open, and what was loaded from them. Fields of components find their assets here; so
// does code that knows only a name. Where two bundles have the same thing, the one opened last is asked.
//
// An asset stays loaded until `ReleaseUnused` finds that nobody holds it, or until its bundle goes.
class Assets final : public IAssetSource {
public:
    // Told which atlas a scene wants to show; it loads that atlas from the bundle that has it, at any time.
    // The scene's sprites then fill themselves.
    using AtlasHandler = std::function<void(const std::string& tag)>;

    Assets(BackgroundWork& background, AsyncOperations& operations);
    ~Assets() override;

    // Fails, with the reason in words, when the file is missing or damaged. Opening a file again, after it
    // was replaced, closes the bundle that it was before.
    AsyncResult<BundlePtr> Open(const std::filesystem::path& file);
    // Before the first frame. Throws ContentError.
    BundlePtr OpenNow(const std::filesystem::path& file);

    // For atlases that content marks as late bound. Asked once for each, when it is first needed and not
    // there.
    void SetAtlasHandler(AtlasHandler handler);

    // Loads at once what is not there yet, but for atlases: their sprites fill themselves when they arrive.
    std::shared_ptr<const void> FindAsset(std::type_index type, const std::string& path) override;

    // From whichever bundle has it. Brings null and fails when none does, when it is damaged or of another
    // type.
    AsyncResult<std::shared_ptr<const void>> Load(std::type_index type, std::string_view path);

    // By short name or path. Brings the scene with all it needs.
    AsyncResult<std::shared_ptr<SceneContent>> LoadScene(std::string_view scene);
    // Throws ContentError.
    std::shared_ptr<SceneContent> LoadSceneNow(std::string_view scene);

    // Drops every loaded asset that no scene, guard or other asset holds.
    AsyncOperation ReleaseUnused();

private:
    friend class Bundle;

    struct FoundScene {
        const Bundle* bundle = nullptr;
        const BundleManifest::Scene* entry = nullptr;
    };
    struct FoundAsset {
        Bundle* bundle = nullptr;
        Bundle::Slot* slot = nullptr;
    };
    struct Atlas {
        std::shared_ptr<SpriteAtlas> sprites;
        bool isAskedFor = false;
        bool isLoaded = false;
    };
    struct Unpacked;

    BundlePtr Add(std::shared_ptr<const Archive> archive, BundleManifest manifest);
    void Close(const Bundle& bundle);
    BundlePtr Share(const Bundle& bundle) const;
    FoundScene FindScene(std::string_view scene) const;
    FoundAsset FindSlot(std::string_view path) const;

    void Load(Bundle& bundle, std::type_index type, std::string_view path, Bundle::Loaded loaded);
    void Start(Bundle& bundle, Bundle::Slot& slot, Bundle::Loaded loaded);
    // Calls back once all are there; what cannot be loaded is null.
    using AllLoaded = std::function<void(std::vector<std::shared_ptr<const void>>)>;
    void LoadAll(const std::vector<std::string>& names, AllLoaded loaded,
                 std::function<void(float part)> progress = nullptr);
    static Unpacked Unpack(std::shared_ptr<const Archive> archive, const BundleManifest::Asset& entry);
    std::shared_ptr<const void> Finish(const BundleManifest::Asset& entry, Unpacked& unpacked);
    static void Settle(Bundle::Slot& slot, std::shared_ptr<const void> asset, const std::string& error);

    std::shared_ptr<const void> FindSprite(const std::string& path);
    std::shared_ptr<const void> FindAtlas(const std::string& path);
    Atlas& AtlasOf(const std::string& tag);
    void AskFor(const std::string& tag, Atlas& atlas);
    void AskForMissingAtlases();
    bool IsUnused(const Bundle::Slot& slot) const;

    BackgroundWork& _background;
    AsyncOperations& _operations;
    std::vector<BundlePtr> _bundles;
    std::unordered_map<std::string, Atlas> _atlases;
    AtlasHandler _atlasHandler;
    Lifetime _lifetime;
};

}  // namespace Engine
