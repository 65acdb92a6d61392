#pragma once

#include <functional>
#include <memory>
#include <string>
#include <typeindex>

#include "engine/base/Lifetime.h"

namespace Game::Managers::PackManager {

// Assets of the common bundle, by path: "Assets/Audio/Content/Other/ChestOpen.wav".
class IBundleProvider {
public:
    virtual ~IBundleProvider() = default;

    // Calls back inside the call for an asset that was asked for before, else in a later frame: with null if
    // it is damaged or no T, and never if the bundle does not have it or `owner` has ended.
    template <class T>
    void GetAssetFromBundleAsync(const std::string& path, const Engine::Lifetime::Token& owner,
                                 std::function<void(std::shared_ptr<const T>)> callback) {
        GetAsset(typeid(T), path, owner, [callback = std::move(callback)](std::shared_ptr<const void> asset) {
            callback(std::static_pointer_cast<const T>(std::move(asset)));
        });
    }

    // Answers once the bundle is open or known to be missing; not once `owner` has ended.
    virtual void HasAsset(const std::string& path, const Engine::Lifetime::Token& owner,
                          std::function<void(bool hasAsset)> callback) = 0;

protected:
    using AssetCallback = std::function<void(std::shared_ptr<const void>)>;
    virtual void GetAsset(std::type_index type, const std::string& path, const Engine::Lifetime::Token& owner,
                          AssetCallback callback) = 0;
};

}  // namespace Game::Managers::PackManager
