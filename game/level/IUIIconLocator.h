#pragma once

#include <functional>
#include <string>

#include "engine/base/Lifetime.h"
#include "engine/render/Sprite.h"
#include "game/level/Forward.h"
#include "game/records/Forward.h"

namespace Game::Effects {
enum class EOutlineThickness : int;
enum class EOutlineType : int;
}  // namespace Game::Effects
namespace Game::Entities {
enum class EResourceEffectType : int;
enum class EWorkerType : int;
}  // namespace Game::Entities

namespace Game::UI {

enum class UIHintType : int;

// All pictures of the interface that depend on what happens in the game. Each operation makes up the name of
// a sprite and calls back with it, or with null if there is none: inside the call or in a later frame, and
// not at all once `owner` has ended.
class IUIIconLocator {
public:
    using IconCallback = std::function<void(Engine::SpritePtr)>;
    using Owner = Engine::Lifetime::Token;

    virtual ~IUIIconLocator() = default;
    virtual void GetResourceIconAsync(Entities::EResourceType type, const Owner& owner,
                                      IconCallback callback) = 0;
    virtual void GetGoalIconAsync(const Managers::GoalManager::IGoal& goal, const Owner& owner,
                                  IconCallback callback) = 0;
    virtual void GetGoalIconAsync(const std::string& goalIcon, const Owner& owner, IconCallback callback) = 0;
    virtual void GetBoosterIconAsync(const Managers::BoosterManager::IBooster& booster,
                                     const std::string& syffix, const Owner& owner,
                                     IconCallback callback) = 0;
    virtual void GetBonusIconAsync(const Managers::BonusManager::IBonus& bonus, const std::string& syffix,
                                   const Owner& owner, IconCallback callback) = 0;
    virtual void GetWorkerIconAsync(Entities::EWorkerType type, const Owner& owner,
                                    IconCallback callback) = 0;
    virtual void GetIconToStringAsync(const std::string& name, const Owner& owner, IconCallback callback) = 0;
    virtual void GetHintIconAsync(UIHintType type, const Owner& owner, IconCallback callback) = 0;
    virtual void GetFlyingResourceIconAsync(Entities::EResourceEffectType type, int num, const Owner& owner,
                                            IconCallback callback) = 0;
    virtual void GetFlyingResourceGoldIconAsync(Entities::EResourceEffectType type, int num,
                                                const Owner& owner, IconCallback callback) = 0;
    virtual void GetResourceIconMiniAsync(Entities::EResourceType type, const Owner& owner,
                                          IconCallback callback) = 0;
    virtual void GetResourceTapIconAsync(Entities::EResourceType type, const Owner& owner,
                                         IconCallback callback) = 0;
    virtual void GetOutlineIconAsync(Effects::EOutlineType type, Effects::EOutlineThickness thickness,
                                     const Owner& owner, IconCallback callback) = 0;
};

}  // namespace Game::UI
