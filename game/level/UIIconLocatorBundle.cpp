/*
 * Turns requests for icons into sprite names and answers them from one atlas that is loaded in the
 * background. Each public getter builds a name and hands it to GetIconFromAtlasAsync, which
 * answers at once if the atlas is there and queues the request otherwise. When the atlas arrives,
 * SaveAndCachedAtlas stores it, fills the cache and then works off the queue. The names built here
 * have to match the sprite names in the atlas, as they are the only link between the two.
 */
#include "game/level/UIIconLocatorBundle.h"

#include <fmt/format.h>

#include <utility>

#include "engine/fields/EnumNames.h"
#include "engine/render/SpriteAtlas.h"
#include "game/level/IBonus.h"
#include "game/level/IBooster.h"
#include "game/level/IGoal.h"
#include "game/persistence/packs/IBundleProvider.h"
#include "game/records/EWorkerType.h"
#include "game/records/OutlineType.h"
#include "game/records/ResourceStack.h"
#include "game/records/UIHintType.h"

namespace Game::UI {

using Engine::EnumToText;

UIIconLocatorBundle::UIIconLocatorBundle(Managers::PackManager::IBundleProvider& bundleProvider) {
    // The callback holds a bare `this`, hence the token from this object's own lifetime. All
    // members are already constructed here, so an answer that came during this call would find
    // them ready.
    bundleProvider.GetAssetFromBundleAsync<Engine::SpriteAtlas>(
        NameAtlas, _lifetime.GetToken(), [this](auto atlas) { SaveAndCachedAtlas(std::move(atlas)); });
}

// Looks up what every level shows, so that it is at hand there.
void UIIconLocatorBundle::SaveAndCachedAtlas(std::shared_ptr<const Engine::SpriteAtlas> spriteAtlas) {
    // Without an atlas nothing changes: requests stay in the queue, and later ones join them.
    if (!spriteAtlas) return;
    // Has to come before the loops below, since GetIconFromAtlas uses the atlas without a check.
    _spriteAtlas = std::move(spriteAtlas);
    for (const auto& resource : Engine::EnumNames<Entities::EResourceType>()) {
        // Seven names for each resource: for one named X these are X0 to X4, XTap and plain X. The
        // results are dropped here; what counts is that GetIconFromAtlas caches them.
        for (const char* ending : {"0", "1", "2", "3", "4", "Tap", ""}) {
            GetIconFromAtlas(std::string(resource.name) + ending);
        }
    }
    // The queue is emptied before the first callback runs. A callback that asks for another icon
    // does not get into it, as the atlas is already set and the answer comes directly.
    for (const auto& request : std::exchange(_requestQueue, {})) {
        // The owner may have gone while the atlas was loading, and the callback may refer to him.
        if (request.owner.IsAlive()) request.callback(GetIconFromAtlas(request.name));
    }
}

// Needs the atlas to be set. A name that the atlas lacks gives a null sprite and is not cached, so
// it is searched for again on the next request.
Engine::SpritePtr UIIconLocatorBundle::GetIconFromAtlas(const std::string& name) {
    const auto cached = _cachedSprites.find(name);
    if (cached != _cachedSprites.end()) return cached->second;
    auto sprite = _spriteAtlas->Find(name);
    if (sprite) _cachedSprites.emplace(name, sprite);
    return sprite;
}

void UIIconLocatorBundle::GetIconFromAtlasAsync(const std::string& name, const Owner& owner,
                                                IconCallback callback) {
    // Name and owner are copied into the request, because the caller's references need not last
    // until the atlas arrives.
    if (!_spriteAtlas) return _requestQueue.push_back({name, owner, std::move(callback)});
    // Runs before this method returns, so the caller must be ready for the answer when he asks.
    // The owner is not consulted on this way.
    callback(GetIconFromAtlas(name));
}

void UIIconLocatorBundle::GetResourceIconAsync(Entities::EResourceType type, const Owner& owner,
                                               IconCallback callback) {
    GetIconFromAtlasAsync(std::string(EnumToText(type)), owner, std::move(callback));
}

void UIIconLocatorBundle::GetGoalIconAsync(const Managers::GoalManager::IGoal& goal, const Owner& owner,
                                           IconCallback callback) {
    GetIconFromAtlasAsync(goal.GetGoalIcon(), owner, std::move(callback));
}

void UIIconLocatorBundle::GetGoalIconAsync(const std::string& goalIcon, const Owner& owner,
                                           IconCallback callback) {
    GetIconFromAtlasAsync(goalIcon, owner, std::move(callback));
}

void UIIconLocatorBundle::GetBoosterIconAsync(const Managers::BoosterManager::IBooster& booster,
                                              const std::string& syffix, const Owner& owner,
                                              IconCallback callback) {
    // The suffix is appended without a separator, so a caller who wants one has to include it.
    GetIconFromAtlasAsync(booster.GetBoosterIcon() + syffix, owner, std::move(callback));
}

void UIIconLocatorBundle::GetBonusIconAsync(const Managers::BonusManager::IBonus& bonus,
                                            const std::string& syffix, const Owner& owner,
                                            IconCallback callback) {
    GetIconFromAtlasAsync(bonus.GetBonusIcon() + syffix, owner, std::move(callback));
}

void UIIconLocatorBundle::GetWorkerIconAsync(Entities::EWorkerType type, const Owner& owner,
                                             IconCallback callback) {
    GetIconFromAtlasAsync(std::string(EnumToText(type)), owner, std::move(callback));
}

void UIIconLocatorBundle::GetIconToStringAsync(const std::string& name, const Owner& owner,
                                               IconCallback callback) {
    GetIconFromAtlasAsync(name, owner, std::move(callback));
}

void UIIconLocatorBundle::GetHintIconAsync(UIHintType type, const Owner& owner, IconCallback callback) {
    std::string name;
    // Joins the names of all set flags into one. The order is that of EnumNames, not of the
    // caller: if A is listed before B, both flags together give AB, and the sprite must be named
    // so.
    for (const auto& flag : Engine::EnumNames<UIHintType>()) {
        if (HasFlag(type, flag.value)) name += flag.name;
    }
    GetIconFromAtlasAsync(name, owner, std::move(callback));
}

void UIIconLocatorBundle::GetFlyingResourceIconAsync(Entities::EResourceEffectType type, int num,
                                                     const Owner& owner, IconCallback callback) {
    // The number goes into the name as it is, without a range check: 3 gives the type's name
    // followed by 3. One with no sprite is answered with null.
    GetIconFromAtlasAsync(fmt::format("{}{}", EnumToText(type), num), owner, std::move(callback));
}

void UIIconLocatorBundle::GetFlyingResourceGoldIconAsync(Entities::EResourceEffectType type, int num,
                                                         const Owner& owner, IconCallback callback) {
    // Gold stands between type and number: for 3, the type's name and then Gold3.
    GetIconFromAtlasAsync(fmt::format("{}Gold{}", EnumToText(type), num), owner, std::move(callback));
}

void UIIconLocatorBundle::GetResourceIconMiniAsync(Entities::EResourceType type, const Owner& owner,
                                                   IconCallback callback) {
    // The Mini names are not among those looked up in advance; each enters the cache on its first
    // request.
    GetIconFromAtlasAsync(fmt::format("{}Mini", EnumToText(type)), owner, std::move(callback));
}

void UIIconLocatorBundle::GetResourceTapIconAsync(Entities::EResourceType type, const Owner& owner,
                                                  IconCallback callback) {
    GetIconFromAtlasAsync(fmt::format("{}Tap", EnumToText(type)), owner, std::move(callback));
}

void UIIconLocatorBundle::GetOutlineIconAsync(Effects::EOutlineType type,
                                              Effects::EOutlineThickness thickness, const Owner& owner,
                                              IconCallback callback) {
    // Type and thickness follow each other directly, so each combination in use needs a sprite of
    // its own.
    GetIconFromAtlasAsync(fmt::format("Outline{}{}", EnumToText(type), EnumToText(thickness)), owner,
                          std::move(callback));
}

}  // namespace Game::UI
