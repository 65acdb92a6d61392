/*
 * Tells the container which window managers, windows, signals and settings there are. Each
 * installer takes its templates or settings in through Fields and hands them on in
 * InstallBindings. The first one installs its windows globally, next to the global manager and the
 * mirrors of the level's and the menu's managers. The second installs its windows in its scene,
 * beside the menu's own manager, and the third passes settings to a single class.
 */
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
#include "game/windows/WindowShade.h"

namespace Game::UI {
namespace {

using Engine::Container;
using Engine::FieldVisitor;

}  // namespace

class WindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        _curtains.Fields(visit);
        _dialogs.Fields(visit);
    }
    void InstallBindings(Container& container) override {
        // WindowManager::Show fires this one each time a window has really opened.
        container.Signals().Declare<CanvasUpdateSignal>();
        container.Signals().Declare<UIGamePauseButtonToggleSignal>();
        container.Signals().Declare<EnablePlayButtonSignal>();
        // TabWindow::Announce fires this one after a page has slid in.
        container.Signals().Declare<TabWindowOpenedSignal>();
        container.Signals().Declare<CloseWindowSignal>();
        container.Signals().Declare<GameWindowRegisterSignal>();
        container.Signals().Declare<MenuWindowRegisterSignal>();
        // A shade looks for itself in this list and gives way to those after it, so shades can
        // only take each other into account while they share one instance.
        container.Bind<WindowShades>();
        container.Bind<WindowManager>();
        // WindowManager::Hide asks this mirror for the level's manager, which may be null, before
        // it lets the game go on.
        container.Bind<GameWindowManagerMirror>();
        container.Bind<MenuWindowManagerMirror>();
        _curtains.InstallGlobal(container, "LevelLoad");
        _dialogs.InstallGlobal(container, "Windows");
        container.Bind<MenuAlertHandler>();
        container.Bind<Managers::SceneManager::SceneFailureHandler>();
    }
    WindowTemplates<LoadingLevelWindow, InfinityLoadingWindow> _curtains;
    WindowTemplates<GenericErrorWindow, GenericPopupWindow, GenericPopupWindowBig, GenericDialogWindow>
        _dialogs;
};
BRENNVALE_COMPONENT(WindowManagerInstaller, Engine::Installer);

class MenuWindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Container& container) override {
        container.Bind<MenuWindowManager>();
        _windows.InstallInScene(container);
    }
    WindowTemplates<LoadingPackWindow, ComingSoonWindow, UpdateWindow, NetworkErrorWindow, MenuTutorialWindow>
        _windows;
};
BRENNVALE_COMPONENT(MenuWindowManagerInstaller, Engine::Installer);

class UpdateMessageManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }
    void InstallBindings(Container& container) override {
        using Managers::UpdateManager::UpdateMessageManager;
        // This binding serves UpdateMessageManager alone: another class that asks for these
        // settings gets nothing from it.
        container.BindValue(_settings).WhenInjectedInto<UpdateMessageManager>();
        container.Bind<UpdateMessageManager>();
    }
    Managers::UpdateManager::UpdateMessageSettings _settings;
};
BRENNVALE_COMPONENT(UpdateMessageManagerInstaller, Engine::Installer);

}  // namespace Game::UI
