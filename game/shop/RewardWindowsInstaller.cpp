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
        visit("ChestLevelWindow", _chestLevelWindow)("ChestStarWindow", _chestStarWindow)(
            "ChestAdWindow", _chestAdWindow)("ChestSuperAdWindow", _chestSuperAdWindow);
        visit("DailyRewardWindow", _dailyRewardWindow)("DailyRewardMainWindow", _dailyRewardMainWindow);
        visit("UnlockBoosterWindow", _unlockBoosterWindow);
        visit("EnergyStorageWindow", _energyStorageWindow)("EnergyStorageListItem", _energyStorageListItem);
        visit("LifeStorageWindow", _lifeStorageWindow)("LifeStorageListItem", _lifeStorageListItem);
    }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<ChestLevelWindow>(container, _chestLevelWindow);
        InstallInScene<ChestStarWindow>(container, _chestStarWindow);
        InstallInScene<ChestAdWindow>(container, _chestAdWindow);
        InstallInScene<ChestSuperAdWindow>(container, _chestSuperAdWindow);
        InstallInScene<UiDailyRewardMainWindow>(container, _dailyRewardMainWindow);
        InstallInScene<DailyRewardWindow>(container, _dailyRewardWindow);
        InstallInScene<UnlockBoosterWindow>(container, _unlockBoosterWindow);
        container.Bind<EnergyStorageListItem::Pool>().From(Engine::MakePool<EnergyStorageListItem::Pool>(
            {.content = _energyStorageListItem,
             .parent = Engine::NodeOf<EnergyStorageWindow>("Content/ScrollView/Viewport/Content")}));
        InstallTab<EnergyStorageWindow>(container, _energyStorageWindow);
        container.Bind<LifeStorageListItem::Pool>().From(Engine::MakePool<LifeStorageListItem::Pool>(
            {.content = _lifeStorageListItem,
             .parent = Engine::NodeOf<LifeStorageWindow>("Content/ScrollView/Viewport/Content")}));
        InstallTab<LifeStorageWindow>(container, _lifeStorageWindow);
    }

    WindowTemplate _chestLevelWindow;
    WindowTemplate _chestStarWindow;
    WindowTemplate _chestAdWindow;
    WindowTemplate _chestSuperAdWindow;
    WindowTemplate _dailyRewardWindow;
    WindowTemplate _dailyRewardMainWindow;
    WindowTemplate _unlockBoosterWindow;
    WindowTemplate _energyStorageWindow;
    WindowTemplate _energyStorageListItem;
    WindowTemplate _lifeStorageWindow;
    WindowTemplate _lifeStorageListItem;
};
BRENNVALE_COMPONENT(RewardWindowsInstaller, Engine::Installer);

}  // namespace Game::UI
