#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "game/levelwindows/ExitWindow.h"
#include "game/levelwindows/FailPromoWindow.h"
#include "game/levelwindows/FailWindow.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/levelwindows/PreGameplayWindow.h"
#include "game/levelwindows/RestartWindow.h"
#include "game/levelwindows/WinWindow.h"
#include "game/levelwindows/briefing/BriefingWindow.h"
#include "game/levelwindows/briefing/LevelBriefingWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowBindings.h"

namespace Game::UI {

// A level's window manager and windows.
class GameWindowManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("PauseWindow", _pauseWindow)("PreGameplayWindow", _preGameplayWindow)("WinWindow", _winWindow)(
            "FailPromoWindow", _failPromoWindow)("ExitWindow", _exitWindow)(
            "ExitSimpleWindow", _exitSimpleWindow)("LevelBriefingWindow", _levelBriefingWindow);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Bind<GameWindowManager>();
        InstallInScene<PauseWindow>(container, _pauseWindow);
        InstallInScene<PreGameplayWindow>(container, _preGameplayWindow);
        InstallInScene<WinWindow>(container, _winWindow);
        InstallInScene<FailPromoWindow>(container, _failPromoWindow);
        InstallInScene<ExitWindow>(container, _exitWindow);
        InstallInScene<ExitSimpleWindow>(container, _exitSimpleWindow);
        InstallInScene<LevelBriefingWindow>(container, _levelBriefingWindow);
    }

    WindowTemplate _pauseWindow;
    WindowTemplate _preGameplayWindow;
    WindowTemplate _winWindow;
    WindowTemplate _failPromoWindow;
    WindowTemplate _exitWindow;
    WindowTemplate _exitSimpleWindow;
    WindowTemplate _levelBriefingWindow;
};
BRENNVALE_COMPONENT(GameWindowManagerInstaller, Engine::Installer);

// The menu's window manager is installed before it.
class BriefingWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("BriefingWindow", _briefingWindow); }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<BriefingWindow>(container, _briefingWindow);
    }

    WindowTemplate _briefingWindow;
};
BRENNVALE_COMPONENT(BriefingWindowInstaller, Engine::Installer);

// For levels that end with one of these. The level's window manager is installed before them.
class FailWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("FailWindow", _failWindow); }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<FailWindow>(container, _failWindow);
    }

    WindowTemplate _failWindow;
};
BRENNVALE_COMPONENT(FailWindowInstaller, Engine::Installer);

class RestartWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { visit("RestartWindow", _restartWindow); }
    void InstallBindings(Engine::Container& container) override {
        InstallInScene<RestartWindow>(container, _restartWindow);
    }

    WindowTemplate _restartWindow;
};
BRENNVALE_COMPONENT(RestartWindowInstaller, Engine::Installer);

}  // namespace Game::UI
