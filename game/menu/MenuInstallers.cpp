#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/menu/tabs/ComingSoonTabWindows.h"
#include "game/menu/tabs/HomeTabWindow.h"
#include "game/windows/WindowBindings.h"
#include "game/windows/tabs/TabsController.h"
#include "game/windows/tabs/TabsManager.h"
#include "game/windows/tabs/UISubCanvas.h"

namespace Game::UI {

// The menu's canvas and its pages.
class TabsManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("HomeTabWindow", _homeTabWindow)("ClansTabWindow", _clansTabWindow)("ComingSoonTabWindow",
                                                                                  _comingSoonTabWindow);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Bind<UISubCanvas>().FromExisting(Engine::InHierarchy<UISubCanvas>());
        container.Bind<TabsController>().FromExisting(Engine::InHierarchy<TabsController>());
        container.Bind<TabsManager>();
        container.Bind<LevelEntrance>();
        InstallTab<HomeTabWindow>(container, _homeTabWindow);
        InstallTab<ClansTabWindow>(container, _clansTabWindow);
        InstallTab<ComingSoonTabWindow>(container, _comingSoonTabWindow);
    }

    WindowTemplate _homeTabWindow;
    WindowTemplate _clansTabWindow;
    WindowTemplate _comingSoonTabWindow;
};
BRENNVALE_COMPONENT(TabsManagerInstaller, Engine::Installer);

}  // namespace Game::UI
