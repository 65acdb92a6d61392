#pragma once

#include <functional>
#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/level/Forward.h"
#include "game/records/ChestSet.h"

namespace Game::Effects {

// How the count of an item is written: as it is, in points of energy, not at all, as minutes or hours.
enum class EChestItemCountType { Normal, Energy, MaxEnergy, InfinityEnergy };

// One thing from a chest, with its count. The item is a copy: doubling it changes only what is shown.
class FXChestItem final : public Engine::Component {
public:
    using Pool = Engine::Pool<FXChestItem, Engine::Vec3, std::string, Managers::ChestManager::ChestSetItem,
                              EChestItemCountType>;

    void Construct(UI::IUIIconLocator& iconLocator, Systems::LocalizationSystem& localizationSystem,
                   Managers::EnergyManager::EnergyManager& energyManager, Engine::TweenRunner& tweens);
    void Spawned(const Engine::Vec3& position, const std::string& icon,
                 const Managers::ChestManager::ChestSetItem& item, EChestItemCountType countType);
    // Counts up to twice the count.
    Engine::Routine AnimateDoubleCount(double seconds);

private:
    void UpdateCount();
    std::string GetCountText() const;

    UI::IUIIconLocator* _iconLocator = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    Engine::TweenRunner* _tweens = nullptr;
    Managers::ChestManager::ChestSetItem _item;
    EChestItemCountType _countType = EChestItemCountType::Normal;
};

// Rewards jump out of a chest to their places, one after the other, and wobble there until they are taken.
// They only show: whoever opens the chest gives the rewards.
class FXChestItemManager final {
public:
    FXChestItemManager(Managers::AsyncManager::AsyncManager& asyncManager,
                       Managers::GameAccessManager::GameAccessManager& gameAccessManager,
                       FXChestItem::Pool& pool, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens)
        : _asyncManager(asyncManager),
          _gameAccessManager(gameAccessManager),
          _pool(pool),
          _signalBus(signalBus),
          _tweens(tweens) {}

    // Positions in pixels. There are three places; a single item goes to the last.
    void SpawnItem(const Engine::Vec3& chest, std::vector<Managers::ChestManager::ChestSetItem> items,
                   std::vector<Engine::Vec3> places, std::function<void()> completeAction);
    // They are taken. What has not come out yet does not come any more.
    void Reset();
    std::vector<FXChestItem*> GetCurrentItems() const { return _items; }

private:
    Engine::Routine Spawn(Engine::Vec3 chest, std::vector<Managers::ChestManager::ChestSetItem> items,
                          std::vector<Engine::Vec3> places, std::function<void()> completeAction);
    void Animate(const Engine::Vec3& chest, const Managers::ChestManager::ChestSetItem& item,
                 const Engine::Vec3& place);
    void Wobble(FXChestItem& item);

    Managers::AsyncManager::AsyncManager& _asyncManager;
    Managers::GameAccessManager::GameAccessManager& _gameAccessManager;
    FXChestItem::Pool& _pool;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    std::vector<FXChestItem*> _items;
    Engine::RoutineHandle _spawning;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Effects
