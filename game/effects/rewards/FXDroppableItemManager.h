#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/effects/rewards/IUIDisplayEffectProvider.h"
#include "game/level/Forward.h"
#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

class FXDroppableItem final : public Engine::Component {
public:
    // By place and icon.
    using Pool = Engine::Pool<FXDroppableItem, Engine::Vec3, std::string>;

    void Construct(UI::IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Spawned(const Engine::Vec3& position, const std::string& icon);

private:
    UI::IUIIconLocator* _iconLocator = nullptr;
};

// Rewards, which have been credited, fly to the counters of the menu, whichever are registered for them.
// Where there is none they land at once; and all that is still under way lands when the application leaves
// the screen or ends. Positions are pixels.
class FXDroppableItemManager final : public Engine::IInitializable, public Engine::IDisposable {
public:
    using Action = std::function<void()>;

    FXDroppableItemManager(Managers::AsyncManager::AsyncManager& asyncManager, Engine::SignalBus& signalBus,
                           FXDroppableItem::Pool& pool, Engine::TweenRunner& tweens, Engine::Random& random);
    void Initialize() override;
    void Dispose() override { LandAll(); }

    bool IsAnythingFlying() const { return !_showers.empty(); }

    // `callback` for each piece that lands, `completeCallback` after the last. Both may be missing.
    void DropCoins(const Engine::Vec3& position, int count, bool toHome, Action callback,
                   Action completeCallback);
    void DropBonus(const Engine::Vec3& position, Managers::BonusManager::BonusType bonusType, int count);
    void DropBooster(const Engine::Vec3& position, Managers::BoosterManager::BoosterType boosterType,
                     int count);
    void DropLifeToStorage(const Engine::Vec3& position, int count);
    void DropLifeToCounter(const Engine::Vec3& position, int count);
    void DropEnergyToStorage(const Engine::Vec3& position, int count);
    void DropEnergyToCounter(const Engine::Vec3& position, int count);
    // Its only piece swells and flies to a place of its own.
    void DropPromoBooster(const Engine::Vec3& start, const Engine::Vec3& finish);

private:
    struct Shower;
    using ShowerPointer = std::shared_ptr<Shower>;

    void DropOneByOne(const Engine::Vec3& position, std::string_view name, int count);
    void Start(Shower shower);
    Engine::Routine Run(ShowerPointer shower);
    void Launch(const ShowerPointer& shower);
    void Play(const ShowerPointer& shower, FXDroppableItem& item, Engine::Tween flight);
    void Land(Shower& shower);
    void LandAll();
    void LandQueued();
    void OnRegister(const UIDisplayEffectRegisterSignal& signal);
    void OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal);
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);

    Managers::AsyncManager::AsyncManager& _asyncManager;
    Engine::SignalBus& _signalBus;
    FXDroppableItem::Pool& _pool;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    std::map<EDisplayElementType, Engine::Weak<IUIDisplayEffectProvider>> _providers;
    // Those that have not ended, in the order of their start.
    std::vector<ShowerPointer> _showers;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Effects
