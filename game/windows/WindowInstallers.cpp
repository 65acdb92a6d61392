#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "game/core/flow/FadeManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/core/flow/UIGlobalCanvas.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/ComingSoonWindow.h"
#include "game/windows/CurtainWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/LevelBriefingWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/MenuAlertHandler.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/PauseWindow.h"
#include "game/windows/PreGameplayWindow.h"
#include "game/windows/SceneFailureHandler.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/TutorialWindow.h"
#include "game/windows/UpdateMessageManager.h"
#include "game/windows/UpdateWindow.h"

// Where each window comes from and where it stands. Where one type derives from another, the base is bound
// first, since managers answer with the first that fits.
namespace Game::UI {
namespace {

using Engine::Asset;
using Engine::Container;
using Engine::FieldVisitor;
using Engine::ObjectTemplate;

template <class Window>
void InstallGlobal(Container& container, const Asset<ObjectTemplate>& source, std::string node) {
    auto findPlace = [node = std::move(node)](Container& c) -> Engine::Object& {
        return c.Resolve<UIGlobalCanvas>().GetNode(node);
    };
    container.Bind<Window>().FromExisting(Engine::FromTemplate<Window>(source, findPlace));
}

template <class Window>
void InstallInScene(Container& container, const Asset<ObjectTemplate>& source) {
    // The scene's context holds its canvas.
    auto findPlace = [](Container& c) -> Engine::Object& {
        auto* node = c.Resolve<Engine::Object>().FindChild("Canvas/Windows");
        if (!node) throw std::logic_error("The scene has no Canvas/Windows.");
        return *node;
    };
    container.Bind<Window>().FromExisting(Engine::FromTemplate<Window>(source, findPlace));
}

}  // namespace

class WindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("LoadingLevelWindow", _loadingLevelWindow)("InfinityLoadingWindow", _infinityLoadingWindow)(
            "GenericErrorWindow", _genericErrorWindow);
    }
    void InstallBindings(Container& container) override {
        container.Signals().Declare<CanvasUpdateSignal>();
        container.Signals().Declare<UIGamePauseButtonToggleSignal>();
        container.Signals().Declare<GameWindowRegisterSignal>();
        container.Signals().Declare<MenuWindowRegisterSignal>();
        container.Bind<WindowManager>();
        container.Bind<GameWindowManagerMirror>();
        container.Bind<MenuWindowManagerMirror>();
        InstallGlobal<LoadingLevelWindow>(container, _loadingLevelWindow, "LevelLoad");
        InstallGlobal<InfinityLoadingWindow>(container, _infinityLoadingWindow, "LevelLoad");
        InstallGlobal<GenericErrorWindow>(container, _genericErrorWindow, "Windows");
        container.Bind<MenuAlertHandler>();
        container.Bind<Managers::SceneManager::SceneFailureHandler>();
    }
    Asset<ObjectTemplate> _loadingLevelWindow;
    Asset<ObjectTemplate> _infinityLoadingWindow;
    Asset<ObjectTemplate> _genericErrorWindow;
};
BRENNVALE_COMPONENT(WindowManagerInstaller, Engine::Installer);

class GameWindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("TutorialWindow", _tutorialWindow)("PauseWindow", _pauseWindow)(
            "PreGameplayWindow", _preGameplayWindow)("LevelBriefingWindow", _levelBriefingWindow);
    }
    void InstallBindings(Container& container) override {
        container.Bind<GameWindowManager>();
        InstallInScene<TutorialWindow>(container, _tutorialWindow);
        InstallInScene<PauseWindow>(container, _pauseWindow);
        InstallInScene<PreGameplayWindow>(container, _preGameplayWindow);
        InstallInScene<LevelBriefingWindow>(container, _levelBriefingWindow);
    }
    Asset<ObjectTemplate> _tutorialWindow;
    Asset<ObjectTemplate> _pauseWindow;
    Asset<ObjectTemplate> _preGameplayWindow;
    Asset<ObjectTemplate> _levelBriefingWindow;
};
BRENNVALE_COMPONENT(GameWindowManagerInstaller, Engine::Installer);

class MenuWindowManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("LoadingPackWindow", _loadingPackWindow)("ComingSoonWindow", _comingSoonWindow)(
            "UpdateWindow", _updateWindow)("NetworkErrorWindow", _networkErrorWindow);
    }
    void InstallBindings(Container& container) override {
        container.Bind<MenuWindowManager>();
        InstallInScene<LoadingPackWindow>(container, _loadingPackWindow);
        InstallInScene<ComingSoonWindow>(container, _comingSoonWindow);
        InstallInScene<UpdateWindow>(container, _updateWindow);
        InstallInScene<NetworkErrorWindow>(container, _networkErrorWindow);
    }
    Asset<ObjectTemplate> _loadingPackWindow;
    Asset<ObjectTemplate> _comingSoonWindow;
    Asset<ObjectTemplate> _updateWindow;
    Asset<ObjectTemplate> _networkErrorWindow;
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
