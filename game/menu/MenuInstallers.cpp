/*
 * Tells the container how to supply the menu's pages, windows and tutorial handler, through three
 * separate installers. The first two each keep a WindowTemplates member that serves both of their
 * methods: Fields hands it to the visitor, and InstallBindings installs the windows from it.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/menu/MenuTutorialHandler.h"
#include "game/menu/login/FacebookLoginResultWindow.h"
#include "game/menu/login/FacebookLoginWindow.h"
#include "game/menu/login/FacebookProfileChangedWindow.h"
#include "game/menu/play/LevelEntrance.h"
#include "game/menu/rate/RateWindow.h"
#include "game/menu/settings/FeedbackInputWindow.h"
#include "game/menu/settings/FeedbackWindow.h"
#include "game/menu/settings/SettingsWindow.h"
#include "game/menu/tabs/ComingSoonTabWindows.h"
#include "game/menu/tabs/HomeTabWindow.h"
#include "game/windows/WindowBindings.h"
#include "game/windows/tabs/TabsController.h"
#include "game/windows/tabs/TabsManager.h"
#include "game/windows/tabs/UISubCanvas.h"

namespace Game::UI {

// The menu's canvas and its pages.
class TabsManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        // This and the next are looked up in the hierarchy, so the menu has to contain them
        // already.
        container.Bind<UISubCanvas>().FromExisting(Engine::InHierarchy<UISubCanvas>());
        container.Bind<TabsController>().FromExisting(Engine::InHierarchy<TabsController>());
        container.Bind<TabsManager>();
        container.Bind<LevelEntrance>();
        _windows.InstallTabs(container);
    }

    // This list decides which pages are visited and installed, so a new page needs its type here.
    WindowTemplates<HomeTabWindow, ClansTabWindow, ComingSoonTabWindow> _windows;
};
BRENNVALE_COMPONENT(TabsManagerInstaller, Engine::Installer);

// The menu's own windows.
class MenuScreensInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }

    // Installed with InstallInScene rather than InstallTabs, so moving a type between the two
    // lists also changes how it is bound.
    WindowTemplates<SettingsWindow, RateWindow, FeedbackWindow, FeedbackInputWindow, FacebookLoginWindow,
                    FacebookLoginResultWindow, FacebookProfileChangedWindow>
        _windows;
};
BRENNVALE_COMPONENT(MenuScreensInstaller, Engine::Installer);

// For the whole run.
class MenuTutorialHandlerInstaller final : public Engine::Installer {
    // The handler takes five references in its constructor, so the container has to be able to
    // supply all of them.
    void InstallBindings(Engine::Container& container) override { container.Bind<MenuTutorialHandler>(); }
};
BRENNVALE_COMPONENT(MenuTutorialHandlerInstaller, Engine::Installer);

}  // namespace Game::UI
