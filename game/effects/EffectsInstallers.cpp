/*
 * Tells the container how to make the effects and the pools they draw from. EffectsInstaller
 * covers a level, with one part for effects on the map and one for those on the level's canvas;
 * ProjectEffectsInstaller covers the global canvas. In both, Fields fills the prefabs and
 * InstallBindings passes them on to pools and factories, so the fields have to be read first. Most
 * managers are bound to an interface from Level, through which the level code can use them without
 * knowing these classes.
 */
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/core/flow/UIGlobalCanvas.h"
#include "game/effects/bonuses/FXBonusSlotManager.h"
#include "game/effects/bonuses/FXHammerManager.h"
#include "game/effects/boosters/FXAdditionalWorkerManager.h"
#include "game/effects/boosters/FXBoosterAuraManager.h"
#include "game/effects/boosters/FXDustManager.h"
#include "game/effects/boosters/FXUpgradeBuilding.h"
#include "game/effects/goals/FXFlyingGoalManager.h"
#include "game/effects/outline/FXOutlineManager.h"
#include "game/effects/player/FXPlayer.h"
#include "game/effects/resources/FXFloatingResourcesManager.h"
#include "game/effects/rewards/FXChestItemManager.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/effects/tasks/FXArrowManager.h"
#include "game/effects/tasks/FXTaskMarkerFailedManager.h"
#include "game/effects/tasks/TaskNotifyHandlers.h"
#include "game/effects/tasks/TaskPathBlockedHandler.h"
#include "game/effects/victory/FXCoinManager.h"
#include "game/effects/victory/FXWin.h"
#include "game/effects/victory/FXWinStarManager.h"

namespace Game::Effects {

using Engine::Container;
using Prefab = Engine::Asset<Engine::ObjectTemplate>;

namespace {

// Pool can't be deduced from the arguments, so each caller names it. The parent is taken by value
// and moved on, which lets one finder be passed to several calls.
template <class Pool>
auto MakePool(const Prefab& prefab, std::size_t size, Engine::NodeFinder parent) {
    return Engine::MakePool<Pool>({.content = prefab, .initialSize = size, .parent = std::move(parent)});
}

}  // namespace

// The effects of a level, each with the template that it is made of.
class EffectsInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override {
        // The strings are the keys of the data and must stay as they are even if a member is
        // renamed. The aura prefab and the win time land inside settings structs, yet their keys
        // stand on the same level as the others.
        visit("ArrowPrefab", _arrow)("DroppableResourcePrefab", _droppableResource)(
            "FloatingResourcePrefab", _floatingResource)("FXAdditionalWorkerPrefab", _additionalWorker)(
            "FXBonusSlotPrefab", _bonusSlot)("FXFlyingGoalPrefab", _flyingGoal)(
            "FXPlayablePrefabs", _playables)("FXTaskMarkerFailedPrefab", _taskMarkerFailed)(
            "PathBlockedIconPrefab", _pathBlockedIcon)("HammerPrefab", _hammer)("DustPrefab", _dust)(
            "OutlinePrefab", _outline)("FXBoosterAuraPrefab", _boosterAura.FXBoosterAuraPrefab)(
            "WinAnimationTime", _winAnimation.WinAnimationTime);
    }
    void InstallBindings(Container& container) override {
        // The two parts only group the bindings by where the effects live. The task handlers below
        // them are bound as their own types, with no interface.
        InstallOnMap(container);
        InstallOnCanvas(container);
        container.Bind<TaskStartNotifyHandler>();
        container.Bind<TaskPathBlockedHandler>();
        container.Bind<TaskNotEnoughResourcesHandler>();
        container.Bind<TaskFailedNotifyHandler>();
    }

private:
    void InstallOnMap(Container& container) {
        // One finder without a path serves the four pools of this method; each MakePool call gets
        // its own copy.
        auto parent = Engine::Node();
        // The factory captures a copy of the prefab list, so it doesn't reach back into the
        // installer when the container calls it later.
        container.Bind<FXPlayer>().As<Level::IFXPlayer>().From([playables = _playables](Container& level) {
            auto& holder = level.Resolve<Engine::Object>();
            // FXPlayer gets an object of its own, named Effects, created in the world of the
            // object that the container resolves.
            return std::make_unique<FXPlayer>(holder.GetWorld().CreateObject("Effects", &holder), playables);
        });
        // The whole struct is bound as a value, so the aura manager can receive its settings by
        // type.
        container.BindValue(_boosterAura);
        container.Bind<FXBoosterAuraManager>().As<Level::IFXBoosterAuraManager>();
        // There is no WhenInjectedInto here, so this pool isn't tied to one receiver, unlike the
        // marker pool below.
        container.Bind<FXOutline::Pool>().From(MakePool<FXOutline::Pool>(_outline, 10, parent));
        container.Bind<FXOutlineManager>().As<Level::IFXOutlineManager>();
        container.Bind<FXTaskMarkerFailedManager::Pool>()
            .From(MakePool<FXTaskMarkerFailedManager::Pool>(_taskMarkerFailed, 5, parent))
            .WhenInjectedInto<FXTaskMarkerFailedManager>();
        container.Bind<FXTaskMarkerFailedManager>();
        // Only the pool of the handler is bound here, next to the other map pools; InstallBindings
        // binds the handler itself.
        container.Bind<TaskPathBlockedHandler::Pool>()
            .From(MakePool<TaskPathBlockedHandler::Pool>(_pathBlockedIcon, 2, parent))
            .WhenInjectedInto<TaskPathBlockedHandler>();
        container.Bind<FXDustManager::Pool>()
            .From(MakePool<FXDustManager::Pool>(_dust, 3, parent))
            .WhenInjectedInto<FXDustManager>();
        container.Bind<FXDustManager>();
    }

    void InstallOnCanvas(Container& container) {
        // Builds a path below the level's canvas: "FXHammer" becomes "Canvas/FXHammer". The nodes
        // have to carry exactly these names.
        auto node = [](std::string name) { return Engine::Node("Canvas/" + name); };
        container.Bind<FXDroppableResource::Pool>().From(
            MakePool<FXDroppableResource::Pool>(_droppableResource, 10, node("FXDroppableResources")));
        container.Bind<FXDropResourcesManager>().As<Level::IFXDropResourcesManager>();
        // Starts with 15 objects, the largest initial size among these pools.
        container.Bind<FXFloatingResource::Pool>().From(
            MakePool<FXFloatingResource::Pool>(_floatingResource, 15, node("FXFloatingResources")));
        container.Bind<FXFloatingResourcesManager>().As<Level::IFXFloatingResourcesManager>();
        container.Bind<FXFlyingGoal::Pool>().From(
            MakePool<FXFlyingGoal::Pool>(_flyingGoal, 2, node("FXFlyingGoals")));
        container.Bind<FXFlyingGoalManager>().As<Level::IFXFlyingGoalManager>();
        container.Bind<FXArrowManager::Pool>()
            .From(MakePool<FXArrowManager::Pool>(_arrow, 2, node("FXArrow")))
            .WhenInjectedInto<FXArrowManager>();
        container.Bind<FXArrowManager>();
        // The condition is needed because the pool type alone is ambiguous: the pools of
        // FXHammerManager and FXAdditionalWorkerManager are both Engine::Pool<Engine::UiImage>.
        // Without it the container couldn't tell hammers from booster pictures. A new manager that
        // pools a plain engine type needs the same condition.
        container.Bind<FXHammerManager::Pool>()
            .From(MakePool<FXHammerManager::Pool>(_hammer, 5, node("FXHammer")))
            .WhenInjectedInto<FXHammerManager>();
        container.Bind<FXHammerManager>().As<Level::IFXHammerManager>();
        // Though bound among the canvas effects, this pool has the finder without a path, as the
        // map pools do. FXBonusSlotManager then places each effect at the position of its slot.
        container.Bind<FXBonusSlotManager::Pool>()
            .From(MakePool<FXBonusSlotManager::Pool>(_bonusSlot, 2, Engine::Node()))
            .WhenInjectedInto<FXBonusSlotManager>();
        container.Bind<FXBonusSlotManager>().As<Level::IFXBonusSlotManager>();
        // A single object is made in advance, as the picture of one applied booster is the usual
        // need.
        container.Bind<FXAdditionalWorkerManager::Pool>()
            .From(MakePool<FXAdditionalWorkerManager::Pool>(_additionalWorker, 1, node("FXBoosters")))
            .WhenInjectedInto<FXAdditionalWorkerManager>();
        container.Bind<FXAdditionalWorkerManager>().As<Level::IFXAdditionalWorkerManager>();
        container.Bind<FXUpgradeBuilding>().As<Level::IFXUpgradeBuilding>();
        // Carries WinAnimationTime, the only setting that Fields reads for the victory here.
        container.BindValue(_winAnimation);
        container.Bind<FXWin>().As<Level::IFXWin>();
    }

    Prefab _arrow;
    Prefab _droppableResource;
    Prefab _floatingResource;
    Prefab _additionalWorker;
    Prefab _bonusSlot;
    Prefab _flyingGoal;
    // Made before the level begins.
    std::vector<Prefab> _playables;
    Prefab _taskMarkerFailed;
    Prefab _pathBlockedIcon;
    Prefab _hammer;
    Prefab _dust;
    Prefab _outline;
    // Fields fills only the prefab in it; anything else keeps the default of the struct.
    BoosterAuraSettings _boosterAura;
    WinAnimationSettings _winAnimation;
};
BRENNVALE_COMPONENT(EffectsInstaller, Engine::Installer);

// Those on the global canvas: rewards that fly in the menu, and what a victory throws into the win window.
class ProjectEffectsInstaller final : public Engine::Installer {
public:
    void Fields(Engine::FieldVisitor& visit) override {
        visit("FXChestPrefab", _chest)("FXDroppablePrefab", _droppable)("Coin", _coin)("Star", _star);
    }
    void InstallBindings(Container& container) override {
        // The same idea as the helper of the level, but the name is looked up through
        // UIGlobalCanvas, not by a path below "Canvas".
        auto node = [](std::string name) { return Engine::NodeOf<UI::UIGlobalCanvas>(std::move(name)); };
        // The signal is declared in this container, before the bindings of the project's effects.
        container.Signals().Declare<UIDisplayEffectRegisterSignal>();
        container.Bind<FXDroppableItem::Pool>().From(
            MakePool<FXDroppableItem::Pool>(_droppable, 3, node("FXDroppableItems")));
        container.Bind<FXDroppableItemManager>();
        container.Bind<FXCoin::Pool>().From(MakePool<FXCoin::Pool>(_coin, 10, node("FXWinItems")));
        // The coins of a victory are bound here and not in the level's installer, though the
        // interface belongs to Level.
        container.Bind<FXCoinManager>().As<Level::IFXCoinManager>();
        // Two pools of the same type are made from the same star prefab and differ only in their
        // parent: LentStars gets the one under FXWinStar, FXWinStarManager the one under
        // FXWinItems. The receiver decides which one is injected, so both conditions have to stay.
        container.Bind<FXWinStar::Pool>()
            .From(MakePool<FXWinStar::Pool>(_star, 1, node("FXWinStar")))
            .WhenInjectedInto<LentStars>();
        container.Bind<LentStars>();
        container.Bind<FXWinStar::Pool>()
            .From(MakePool<FXWinStar::Pool>(_star, 1, node("FXWinItems")))
            .WhenInjectedInto<FXWinStarManager>();
        container.Bind<FXWinStarManager>().As<Level::IFXWinStarManager>();
        container.Bind<FXChestItem::Pool>().From(MakePool<FXChestItem::Pool>(_chest, 3, node("FXChest")));
        container.Bind<FXChestItemManager>();
    }

private:
    Prefab _chest;
    Prefab _droppable;
    Prefab _coin;
    // The template of both star pools; changing it alters the stars of LentStars and of
    // FXWinStarManager alike.
    Prefab _star;
};
BRENNVALE_COMPONENT(ProjectEffectsInstaller, Engine::Installer);

}  // namespace Game::Effects
