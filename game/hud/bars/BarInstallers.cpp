/*
 * Wires the progress bars into a container. It first declares the signals that start, change and
 * stop the bars, then binds a pool and a manager for each kind, using prefabs that are read in as
 * fields. Once the managers are initialized they subscribe to these signals and take their bars
 * from their pools.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/hud/bars/CooldownBarManager.h"
#include "game/hud/bars/InteractionBarManager.h"
#include "game/hud/bars/SourceBars.h"
#include "game/hud/bars/WorkerCountBars.h"

namespace Game::UI {

using namespace Level;

namespace {

using Prefab = Engine::Asset<Engine::ObjectTemplate>;

// Each kind has its own pool, below the node of the level's canvas that bears its name.
template <class Manager>
Engine::BindingBuilder<Manager> BindBars(Engine::Container& container, const Prefab& prefab,
                                         std::size_t initialSize, const std::string& name,
                                         const std::string& node) {
    using Pool = typename Manager::Pool;
    // The condition is needed because several managers use the same pool type: those for
    // producing, worker producing, interaction and cooldown bars all take a pool of ProgressBar.
    // Without it the container could not tell which of them gets which pool.
    container.Bind<Pool>()
        .From(Engine::MakePool<Pool>({.content = prefab,
                                      .initialSize = initialSize,
                                      .parent = Engine::Node("Canvas/" + node),
                                      .name = name}))
        .template WhenInjectedInto<Manager>();
    // The builder is returned so that the caller can go on with the binding, as is done below for
    // IInteractionBars.
    return container.Bind<Manager>();
}

// The fold over the comma operator declares the signals one after another, from left to right.
template <class... Signals>
void Declare(Engine::SignalBus& signals) {
    (signals.Declare<Signals>(), ...);
}

}  // namespace

class ProgressBarsInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("ProducingBarPrefab", _producing)("RestoreableBarPrefab", _restoreable)(
            "RoundBarPrefab", _round)("TapableBarPrefab", _tapable)("DroppableBarPrefab", _droppable)(
            "InteractionBarPrefab", _interaction)("CooldownBarPrefab", _cooldown);
    }

    void InstallBindings(Engine::Container& container) override {
        Declare<ProducingStartSignal, ProducingSpeedChangedSignal, ProducingStopSignal>(container.Signals());
        Declare<WorkerProducingStartSignal, WorkerProducingSpeedChangedSignal, WorkerProducingStopSignal>(
            container.Signals());
        Declare<RestoreableStartRestoreSignal, RestoreableSpeedChangedSignal, RestoreableStopRestoreSignal>(
            container.Signals());
        Declare<RestoreableTapStartSignal, RestoreableTapSpeedChangedSignal, RestoreableTapStopSignal>(
            container.Signals());
        Declare<TapableBarStartedSignal, TapableBarUpdatedSignal, TapableBarStopedSignal>(
            container.Signals());
        Declare<DroppableProducingStartSignal, DroppableProducingChangedSignal, DroppableProducingStopSignal>(
            container.Signals());
        Declare<SeveralWorkerInteractStartSignal, SeveralWorkerInteractChangedSignal,
                SeveralWorkerInteractStopSignal>(container.Signals());
        // Cooldowns have a start and a stop but no change of speed. The upgrade signal is for
        // InteractionBarManager, which starts and removes bars by it.
        Declare<CooldownStartSignal, CooldownStopSignal, FXUpgradeBuildingSignal>(container.Signals());

        BindBars<ProducingBarManager>(container, _producing, 5, "ProducingBar", "ProducingBar");
        // Looks like a producing bar, as the prefab is the same, but has its own pool and node.
        BindBars<WorkerProducingBarManager>(container, _producing, 2, "WorkerProducingBar",
                                            "WorkerProducingBar");
        BindBars<RestoreableBarManager>(container, _restoreable, 5, "RestoreableBar", "RestoreableBar");
        BindBars<RoundBarManager>(container, _round, 5, "RoundBar", "RoundBar");
        BindBars<TapableBarManager>(container, _tapable, 2, "TapableBar", "TapableBar");
        BindBars<DroppableBarManager>(container, _droppable, 5, "DroppableBar", "DroppableBar");
        // Shares both the prefab and the canvas node with the droppable bars; the pool is still a
        // separate one.
        BindBars<SeveralWorkerBarManager>(container, _droppable, 3, "SeveralWorkerBar", "DroppableBar");
        // Also bound as IInteractionBars, so that the booster and totem multipliers can be set
        // without knowing the manager.
        BindBars<InteractionBarManager>(container, _interaction, 5, "InteractionBar", "InteractionBar")
            .As<IInteractionBars>();
        BindBars<CooldownBarManager>(container, _cooldown, 3, "CooldownBar", "CooldownBar");
    }

    Prefab _producing;
    Prefab _restoreable;
    Prefab _round;
    Prefab _tapable;
    Prefab _droppable;
    Prefab _interaction;
    Prefab _cooldown;
};
BRENNVALE_COMPONENT(ProgressBarsInstaller, Engine::Installer);

}  // namespace Game::UI
