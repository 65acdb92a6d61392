/*
 * Declares the icon locator that reads from a sprite atlas. The public getters differ only in how
 * they come to a sprite name; all end in GetIconFromAtlasAsync. Whether `_spriteAtlas` is set
 * decides between an answer during the call and a place in the queue, so a callback may run before
 * or after its getter returns.
 */
#pragma once

#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/Forward.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/Forward.h"

namespace Game::UI {

// Finds icons in the resources atlas of the common bundle. Requests that come before the atlas are answered
// when it arrives, in their order.
class UIIconLocatorBundle final : public IUIIconLocator {
public:
    static constexpr const char* NameAtlas = "Assets/Atlases/ResourcesUI/ResourcesUI.spriteatlas";

    // Starts loading the atlas. The provider is used only during construction and not kept.
    explicit UIIconLocatorBundle(Managers::PackManager::IBundleProvider& bundleProvider);

    void GetResourceIconAsync(Entities::EResourceType type, const Owner& owner,
                              IconCallback callback) override;
    void GetGoalIconAsync(const Managers::GoalManager::IGoal& goal, const Owner& owner,
                          IconCallback callback) override;
    // Takes the sprite name itself, for callers who have no goal object at hand.
    void GetGoalIconAsync(const std::string& goalIcon, const Owner& owner, IconCallback callback) override;
    void GetBoosterIconAsync(const Managers::BoosterManager::IBooster& booster, const std::string& syffix,
                             const Owner& owner, IconCallback callback) override;
    void GetBonusIconAsync(const Managers::BonusManager::IBonus& bonus, const std::string& syffix,
                           const Owner& owner, IconCallback callback) override;
    void GetWorkerIconAsync(Entities::EWorkerType type, const Owner& owner, IconCallback callback) override;
    void GetIconToStringAsync(const std::string& name, const Owner& owner, IconCallback callback) override;
    void GetHintIconAsync(UIHintType type, const Owner& owner, IconCallback callback) override;
    void GetFlyingResourceIconAsync(Entities::EResourceEffectType type, int num, const Owner& owner,
                                    IconCallback callback) override;
    void GetFlyingResourceGoldIconAsync(Entities::EResourceEffectType type, int num, const Owner& owner,
                                        IconCallback callback) override;
    void GetResourceIconMiniAsync(Entities::EResourceType type, const Owner& owner,
                                  IconCallback callback) override;
    void GetResourceTapIconAsync(Entities::EResourceType type, const Owner& owner,
                                 IconCallback callback) override;
    void GetOutlineIconAsync(Effects::EOutlineType type, Effects::EOutlineThickness thickness,
                             const Owner& owner, IconCallback callback) override;

private:
    // A question asked before the atlas came. It owns its name and callback, as it outlives the
    // call that made it.
    struct Request {
        std::string name;
        // Checked just before the callback; if he is gone, the request is dropped silently.
        Owner owner;
        IconCallback callback;
    };

    void GetIconFromAtlasAsync(const std::string& name, const Owner& owner, IconCallback callback);
    // Only to be called once the atlas is set. Null if there is no such sprite.
    Engine::SpritePtr GetIconFromAtlas(const std::string& name);
    void SaveAndCachedAtlas(std::shared_ptr<const Engine::SpriteAtlas> spriteAtlas);

    // Null until loading has succeeded; nothing here resets it afterwards.
    std::shared_ptr<const Engine::SpriteAtlas> _spriteAtlas;
    // By full sprite name. Holds found sprites only, never a null one.
    std::unordered_map<std::string, Engine::SpritePtr> _cachedSprites;
    // Grows only while there is no atlas.
    std::vector<Request> _requestQueue;
    // Declared last and so destroyed first, before the members that the atlas callback uses.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::UI
