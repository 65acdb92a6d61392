/*
 * Declares the pooled label and the manager that sends such labels up. The label gets its icon
 * locator through Construct, its two colours through Fields, and its content anew at each Spawned;
 * the manager keeps references to its services and one lifetime for its routines.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "game/effects/resources/FXDropResourcesManager.h"

namespace Game::Level {
struct TaskFirstWorkerAssignedSignal;
}

namespace Game::Effects {

// "+3" or "-3" with the resource's icon.
class FXFloatingResource final : public Engine::Component {
public:
    // Decides the sign in the text, the colour and how long the climb takes.
    enum class ESign { Plus, Minus };
    using Pool = Engine::Pool<FXFloatingResource, Engine::Vec3, Entities::ResourceStack, ESign>;

    // Has to come before Spawned, which uses the pointer without a check.
    void Construct(UI::IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Spawned(const Engine::Vec3& position, const Entities::ResourceStack& stack, ESign sign);

private:
    UI::IUIIconLocator* _iconLocator = nullptr;
    Engine::Color _plusColor;
    Engine::Color _minusColor;
};

// Labels that rise from map objects when they give something, or are paid for. They go on in pauses.
class FXFloatingResourcesManager final : public Level::IFXFloatingResourcesManager,
                                         public Engine::IInitializable {
public:
    FXFloatingResourcesManager(Managers::AsyncManager::AsyncManager& asyncManager,
                               FXFloatingResource::Pool& pool, Engine::SignalBus& signalBus,
                               FXDropResourcesManager& flyingResources, Engine::TweenRunner& tweens)
        : _asyncManager(asyncManager),
          _pool(pool),
          _signalBus(signalBus),
          _flyingResources(flyingResources),
          _tweens(tweens) {}
    void Initialize() override;
    void DropResources(const Engine::Vec3& position, const Level::ResourceStacks& resources,
                       bool isGold) override;

private:
    // By value, as the routine waits between labels and may outlast what the caller passed in.
    Engine::Routine Rise(Engine::Vec3 position, Level::ResourceStacks resources,
                         FXFloatingResource::ESign sign);
    void OnTaskPaid(const Level::TaskFirstWorkerAssignedSignal& signal);

    Managers::AsyncManager::AsyncManager& _asyncManager;
    FXFloatingResource::Pool& _pool;
    Engine::SignalBus& _signalBus;
    FXDropResourcesManager& _flyingResources;
    Engine::TweenRunner& _tweens;
    // Both kinds of climb are started on this, which ties them to the manager.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Effects
