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

// The menu's own windows.
class MenuScreensInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("SettingsWindow", _settingsWindow)("RateWindow", _rateWindow)(
            "FeedbackWindow", _feedbackWindow)("FeedbackInputWindow", _feedbackInputWindow)(
            "FacebookLoginWindow", _facebookLoginWindow)(
            "FacebookLoginResultWindow", _facebookLoginResultWindow)("FacebookProfileChangedWindow",
                                                                     _facebookProfileChangedWindow);
    }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<SettingsWindow>(container, _settingsWindow);
        InstallInScene<RateWindow>(container, _rateWindow);
        InstallInScene<FeedbackWindow>(container, _feedbackWindow);
        InstallInScene<FeedbackInputWindow>(container, _feedbackInputWindow);
        InstallInScene<FacebookLoginWindow>(container, _facebookLoginWindow);
        InstallInScene<FacebookLoginResultWindow>(container, _facebookLoginResultWindow);
        InstallInScene<FacebookProfileChangedWindow>(container, _facebookProfileChangedWindow);
    }

    WindowTemplate _settingsWindow;
    WindowTemplate _rateWindow;
    WindowTemplate _feedbackWindow;
    WindowTemplate _feedbackInputWindow;
    WindowTemplate _facebookLoginWindow;
    WindowTemplate _facebookLoginResultWindow;
    WindowTemplate _facebookProfileChangedWindow;
};
BRENNVALE_COMPONENT(MenuScreensInstaller, Engine::Installer);

// For the whole run.
class MenuTutorialHandlerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override { container.Bind<MenuTutorialHandler>(); }
};
BRENNVALE_COMPONENT(MenuTutorialHandlerInstaller, Engine::Installer);

}  // namespace Game::UI
