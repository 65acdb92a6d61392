/*
 * Registers the reward windows, the two storage tabs and the pools of list items for these tabs
 * with the container. Fields takes in the window templates and the two item templates, and
 * InstallBindings then builds the bindings from them, so the fields have to be filled before it
 * runs.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/shop/chests/ChestWindows.h"
#include "game/shop/daily/DailyRewardWindow.h"
#include "game/shop/daily/UiDailyRewardMainWindow.h"
#include "game/shop/gifts/UnlockBoosterWindow.h"
#include "game/shop/storages/EnergyStorageWindow.h"
#include "game/shop/storages/LifeStorageWindow.h"
#include "game/windows/WindowBindings.h"

namespace Game::UI {

// What the menu gives: chests, daily rewards and what lies in the storages.
class RewardWindowsInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        _windows.Fields(visit);
        _tabs.Fields(visit);
        visit("EnergyStorageListItem", _energyStorageListItem)("LifeStorageListItem", _lifeStorageListItem);
    }
    void InstallBindings(Engine::Container& container) override {
        _windows.InstallInScene(container);
        // The pooled items get the node at this path inside EnergyStorageWindow as their parent,
        // so the path has to match the node names in that window's template.
        container.Bind<EnergyStorageListItem::Pool>().From(Engine::MakePool<EnergyStorageListItem::Pool>(
            {.content = _energyStorageListItem,
             .parent = Engine::NodeOf<EnergyStorageWindow>("Content/ScrollView/Viewport/Content")}));
        container.Bind<LifeStorageListItem::Pool>().From(Engine::MakePool<LifeStorageListItem::Pool>(
            {.content = _lifeStorageListItem,
             .parent = Engine::NodeOf<LifeStorageWindow>("Content/ScrollView/Viewport/Content")}));
        _tabs.InstallTabs(container);
    }

    // The list a window stands in decides how it is bound: InstallInScene for these, InstallTabs
    // for those in _tabs.
    WindowTemplates<ChestLevelWindow, ChestStarWindow, ChestAdWindow, ChestSuperAdWindow,
                    UiDailyRewardMainWindow, DailyRewardWindow, UnlockBoosterWindow>
        _windows;
    WindowTemplates<EnergyStorageWindow, LifeStorageWindow> _tabs;
    Engine::Asset<Engine::ObjectTemplate> _energyStorageListItem;
    Engine::Asset<Engine::ObjectTemplate> _lifeStorageListItem;
};
BRENNVALE_COMPONENT(RewardWindowsInstaller, Engine::Installer);

}  // namespace Game::UI
