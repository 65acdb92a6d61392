#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/core/flow/FadeManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/ComingSoonWindow.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericDialogWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/GenericPopupWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/MenuAlertHandler.h"
#include "game/windows/MenuTutorialWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneFailureHandler.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/UpdateMessageManager.h"
#include "game/windows/UpdateWindow.h"
#include "game/windows/WindowBindings.h"

// Where each window comes from and where it stands. Where one type derives from another, the base is bound
// first, since managers answer with the first that fits.
namespace Game::UI {
namespace {

using Engine::Container;
using Engine::FieldVisitor;

}  // namespace

class WindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("LoadingLevelWindow", _loadingLevelWindow)("InfinityLoadingWindow", _infinityLoadingWindow)(
            "GenericErrorWindow", _genericErrorWindow)("GenericPopupWindow", _genericPopupWindow)(
            "GenericPopupWindowBig", _genericPopupWindowBig)("GenericDialogWindow", _genericDialogWindow);
    }
    void InstallBindings(Container& container) override {
        container.Signals().Declare<CanvasUpdateSignal>();
        container.Signals().Declare<UIGamePauseButtonToggleSignal>();
        container.Signals().Declare<EnablePlayButtonSignal>();
        container.Signals().Declare<TabWindowOpenedSignal>();
        container.Signals().Declare<CloseWindowSignal>();
        container.Signals().Declare<GameWindowRegisterSignal>();
        container.Signals().Declare<MenuWindowRegisterSignal>();
        container.Bind<WindowManager>();
        container.Bind<GameWindowManagerMirror>();
        container.Bind<MenuWindowManagerMirror>();
        InstallGlobal<LoadingLevelWindow>(container, _loadingLevelWindow, "LevelLoad");
        InstallGlobal<InfinityLoadingWindow>(container, _infinityLoadingWindow, "LevelLoad");
        InstallGlobal<GenericErrorWindow>(container, _genericErrorWindow, "Windows");
        InstallGlobal<GenericPopupWindow>(container, _genericPopupWindow, "Windows");
        InstallGlobal<GenericPopupWindowBig>(container, _genericPopupWindowBig, "Windows");
        InstallGlobal<GenericDialogWindow>(container, _genericDialogWindow, "Windows");
        container.Bind<MenuAlertHandler>();
        container.Bind<Managers::SceneManager::SceneFailureHandler>();
    }
    WindowTemplate _loadingLevelWindow;
    WindowTemplate _infinityLoadingWindow;
    WindowTemplate _genericErrorWindow;
    WindowTemplate _genericPopupWindow;
    WindowTemplate _genericPopupWindowBig;
    WindowTemplate _genericDialogWindow;
};
BRENNVALE_COMPONENT(WindowManagerInstaller, Engine::Installer);

class MenuWindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("LoadingPackWindow", _loadingPackWindow)("ComingSoonWindow", _comingSoonWindow)(
            "UpdateWindow", _updateWindow)("NetworkErrorWindow", _networkErrorWindow)("MenuTutorialWindow",
                                                                                      _menuTutorialWindow);
    }
    void InstallBindings(Container& container) override {
        container.Bind<MenuWindowManager>();
        InstallInScene<LoadingPackWindow>(container, _loadingPackWindow);
        InstallInScene<ComingSoonWindow>(container, _comingSoonWindow);
        InstallInScene<UpdateWindow>(container, _updateWindow);
        InstallInScene<NetworkErrorWindow>(container, _networkErrorWindow);
        InstallInScene<MenuTutorialWindow>(container, _menuTutorialWindow);
    }
    WindowTemplate _loadingPackWindow;
    WindowTemplate _comingSoonWindow;
    WindowTemplate _updateWindow;
    WindowTemplate _networkErrorWindow;
    WindowTemplate _menuTutorialWindow;
};
BRENNVALE_COMPONENT(MenuWindowManagerInstaller, Engine::Installer);

class UpdateMessageManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Container& container) override {
        using Managers::UpdateManager::UpdateMessageManager;
        container.BindValue(_settings).WhenInjectedInto<UpdateMessageManager>();
        container.Bind<UpdateMessageManager>();
    }
    Managers::UpdateManager::UpdateMessageSettings _settings;
};
BRENNVALE_COMPONENT(UpdateMessageManagerInstaller, Engine::Installer);

}  // namespace Game::UI
