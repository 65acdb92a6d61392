#pragma once

#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/assets/BundleManifest.h"
#include "engine/async/AsyncOperation.h"

namespace Engine {

class Archive;
class Assets;

// One file of built content: scenes, and assets that are unpacked when they are asked for. `Assets` opens it
// and keeps it open until `Unload`; a bundle that somebody still holds after that answers that it is empty.
// Assets are found by the path that code asks for or by the name that content uses, whatever their letter
// case.
class Bundle final {
public:
    static constexpr std::string_view sceneExtension = ".scene";

    Bundle(Assets& assets, std::shared_ptr<const Archive> archive, BundleManifest manifest);
    Bundle(const Bundle&) = delete;
    Bundle& operator=(const Bundle&) = delete;
    ~Bundle();

    const std::filesystem::path& File() const { return _file; }

    // Such as "Assets/Levels/12/level_12B.scene".
    std::vector<std::string> ScenePaths() const;
    std::vector<std::string> AssetNames() const;
    bool Contains(std::string_view path) const { return FindSlot(path) != nullptr; }

    // Brings null and fails when there is no such asset, when it is damaged or no T.
    template <class T>
    AsyncResult<std::shared_ptr<const T>> Load(std::string_view path);
    // For those who only pass the type on.
    AsyncResult<std::shared_ptr<const void>> Load(std::type_index type, std::string_view path);

    // Closes the file and drops all that was loaded from it. What scenes still show stays until they go.
    void Unload();

private:
    friend class Assets;
    using Loaded = std::function<void(std::shared_ptr<const void> asset, const std::string& error)>;

    struct Slot {
        const BundleManifest::Asset* entry = nullptr;
        std::shared_ptr<const void> asset;
        // Who waits while it is being unpacked.
        std::vector<Loaded> waiting;
    };

    Slot* FindSlot(std::string_view pathOrName) const;
    void Load(std::type_index type, std::string_view path, Loaded loaded);
    AsyncOperations& Operations() const;

    Assets& _assets;
    std::filesystem::path _file;
    std::shared_ptr<const Archive> _archive;
    BundleManifest _manifest;
    std::unordered_map<std::string, std::shared_ptr<Slot>> _slots;
};

using BundlePtr = std::shared_ptr<Bundle>;

template <class T>
AsyncResult<std::shared_ptr<const T>> Bundle::Load(std::string_view path) {
    AsyncSource<std::shared_ptr<const T>> source(Operations());
    Load(typeid(T), path, [source](std::shared_ptr<const void> asset, const std::string& error) mutable {
        asset ? source.Complete(std::static_pointer_cast<const T>(asset)) : source.Fail(error);
    });
    return source.Operation();
}

}  // namespace Engine
