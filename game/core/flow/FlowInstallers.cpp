/*
 * Fills the container with the flow services. Where an installer has settings or templates, Fields
 * reads them first, and InstallBindings then declares the signals and binds the services that use
 * them. Objects made from templates are placed at the context's object, except the fade cover,
 * which goes to a node of the global canvas and so ties FadeManagerInstaller to
 * UIGlobalCanvasInstaller.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/Context.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/flow/AlignManager.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/CameraManager.h"
#include "game/core/flow/FadeManager.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/IGameStateFactory.h"
#include "game/core/flow/MainThreadDispatcher.h"
#include "game/core/flow/ResizeScreenHandler.h"
#include "game/core/flow/SceneManager.h"
#include "game/core/flow/UIGlobalCanvas.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/LevelList.h"
#include "game/shared/LoadingSignals.h"
#include "game/shared/LogSystem.h"
#include "game/shared/SceneSignals.h"

// What binds the services that keep the game going from scene to scene.
namespace Game::Managers {
namespace {

using Engine::Asset;
using Engine::Container;
using Engine::FieldVisitor;
using Engine::ObjectTemplate;

// Tells FromTemplate where the new object belongs: at the one that the container itself resolves
// as Engine::Object.
Engine::Object& ContextObject(Container& container) {
    return container.Resolve<Engine::Object>();
}

}  // namespace

// Neither service needs a template: each is a component on a new object that carries its name.
class AsyncProcessorInstaller final : public Engine::Installer {
    void InstallBindings(Container& container) override {
        container.Bind<AsyncManager::AsyncManager>().FromExisting(
            Engine::OnNewObject<AsyncManager::AsyncManager>("AsyncManager"));
        container.Bind<AsyncManager::MainThreadDispatcher>().FromExisting(
            Engine::OnNewObject<AsyncManager::MainThreadDispatcher>("MainThreadDispatcher"));
    }
};
BRENNVALE_COMPONENT(AsyncProcessorInstaller, Engine::Installer);

class GameManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { visit("GameSettings", _gameSettings)("Levels", _levels); }

    void InstallBindings(Container& container) override {
        using namespace GameManager;
        auto& signals = container.Signals();
        signals.Declare<GameStateChangedSignal>();
        signals.Declare<GamePauseChangedSignal>();
        signals.Declare<ApplicationPauseSignal>();
        signals.Declare<HighlightGoalsSignal>();
        signals.Declare<ResizeScreenSignal>();
        // A MaxLevel of 0 means that the level list decides: with 40 levels in the list 40 is
        // bound, while a MaxLevel of 25 stays 25. Without a list it remains 0. This has to happen
        // before BindValue, so that GameManager gets the finished number.
        if (_gameSettings.MaxLevel == 0 && _levels) _gameSettings.MaxLevel = _levels->Count;
        // The longer path is needed because the using directive above also brings in the class
        // GameManager, which would make a plain GameManager:: ambiguous between class and
        // namespace.
        container.BindValue(_gameSettings).WhenInjectedInto<Managers::GameManager::GameManager>();
        container.Bind<Managers::GameManager::GameManager>().FromExisting(
            Engine::OnNewObject<Managers::GameManager::GameManager>("GameManager"));
        container.Bind<GamePauseManager>();
        container.Bind<ResizeScreenHandler>();
    }

    GameManager::GameManager::GameSettings _gameSettings;
    Asset<LevelSettingsManager::LevelList> _levels;
};
BRENNVALE_COMPONENT(GameManagerInstaller, Engine::Installer);

// AlignManager has neither settings nor signals of its own, so the binding is all it needs.
class AlignManagerInstaller final : public Engine::Installer {
    void InstallBindings(Container& container) override { container.Bind<AlignManager::AlignManager>(); }
};
BRENNVALE_COMPONENT(AlignManagerInstaller, Engine::Installer);

class CameraManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override {
        visit("MainCamera", _mainCamera)("InterfaceCamera", _interfaceCamera);
    }

    void InstallBindings(Container& container) override {
        using namespace CameraManager;
        container.Signals().Declare<CameraShakedSignal>();
        // CameraView is bound twice, and only WhenInjectedInto tells the two apart: MainCamera
        // gets the view made from _mainCamera, InterfaceCamera the one from _interfaceCamera. A
        // class added later that asks for a CameraView itself matches neither condition.
        container.Bind<CameraView>()
            .FromExisting(Engine::FromTemplate<CameraView>(_mainCamera, &ContextObject))
            .WhenInjectedInto<MainCamera>();
        container.Bind<CameraView>()
            .FromExisting(Engine::FromTemplate<CameraView>(_interfaceCamera, &ContextObject))
            .WhenInjectedInto<InterfaceCamera>();
        container.Bind<MainCamera>();
        container.Bind<InterfaceCamera>();
    }

    Asset<ObjectTemplate> _mainCamera;
    Asset<ObjectTemplate> _interfaceCamera;
};
BRENNVALE_COMPONENT(CameraManagerInstaller, Engine::Installer);

// The canvas made here also has to offer a node named "Fade", because FadeManagerInstaller places
// its cover there.
class UIGlobalCanvasInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { visit("GlobalCanvas", _globalCanvas); }

    void InstallBindings(Container& container) override {
        container.Bind<UI::UIGlobalCanvas>().FromExisting(
            Engine::FromTemplate<UI::UIGlobalCanvas>(_globalCanvas, &ContextObject));
    }

    Asset<ObjectTemplate> _globalCanvas;
};
BRENNVALE_COMPONENT(UIGlobalCanvasInstaller, Engine::Installer);

class FadeManagerInstaller final : public Engine::Installer {
    void Fields(FieldVisitor& visit) override { visit("Fader", _fader)("Settings", _settings); }

    void InstallBindings(Container& container) override {
        // Stands in for ContextObject, since the cover belongs inside the global canvas.
        // UIGlobalCanvas has to be bound in a container that this one can resolve from by the time
        // the cover is made.
        auto findPlace = [](Container& c) -> Engine::Object& {
            return c.Resolve<UI::UIGlobalCanvas>().GetNode("Fade");
        };
        // The condition keeps the cover from being handed to another class that asks for a
        // CanvasGroup.
        container.Bind<Engine::CanvasGroup>()
            .FromExisting(Engine::FromTemplate<Engine::CanvasGroup>(_fader, findPlace))
            .WhenInjectedInto<FadeManager::FadeManager>();
        // Needs no condition, as the type is nested in FadeManager and cannot be mixed up with the
        // settings of another service.
        container.BindValue(_settings);
        container.Bind<FadeManager::FadeManager>();
    }

    Asset<ObjectTemplate> _fader;
    FadeManager::FadeManager::Settings _settings;
};
BRENNVALE_COMPONENT(FadeManagerInstaller, Engine::Installer);

class SceneManagerInstaller final : public Engine::Installer {
    // These keys stand directly among the installer's own fields, whereas FadeManagerInstaller
    // reads its settings under a "Settings" key. Changing one form into the other changes the data
    // that is expected.
    void Fields(FieldVisitor& visit) override { _settings.Fields(visit); }

    void InstallBindings(Container& container) override {
        using namespace SceneManager;
        container.Signals().Declare<SceneUnloadSignal>();
        container.Signals().Declare<SceneLoadedSignal>();
        container.Signals().Declare<SceneFailedSignal>();
        // The loading signals come from the UI namespace but are declared here, together with
        // those of the scenes.
        container.Signals().Declare<UI::LoadingLevelStartedSignal>();
        container.Signals().Declare<UI::LoadingLevelPrepareSignal>();
        container.BindValue(_settings);
        // Written out in full for the same reason as GameManager above: the using directive makes
        // the short name ambiguous.
        container.Bind<Managers::SceneManager::SceneManager>();
    }

    SceneManager::SceneManager::Settings _settings;
};
BRENNVALE_COMPONENT(SceneManagerInstaller, Engine::Installer);

}  // namespace Game::Managers
