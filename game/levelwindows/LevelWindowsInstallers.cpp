/*
 * Binds the windows of this folder into the scenes that use them. Each installer keeps its windows
 * in a WindowTemplates member, and passes it both the field visit and the binding, so the type
 * list there settles both. Windows that only some levels want have installers of their own.
 */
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
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override {
        // The windows take this manager in Construct and register with it, so the scene needs it
        // along with them.
        container.Bind<GameWindowManager>();
        _windows.InstallInScene(container);
    }

    // Both exit windows are listed because PauseWindow chooses between them when the player
    // leaves. FailWindow and RestartWindow are left out, as a level adds those through the
    // installers below.
    WindowTemplates<PauseWindow, PreGameplayWindow, WinWindow, FailPromoWindow, ExitWindow, ExitSimpleWindow,
                    LevelBriefingWindow>
        _windows;
};
BRENNVALE_COMPONENT(GameWindowManagerInstaller, Engine::Installer);

// The menu's window manager is installed before it.
class BriefingWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }

    // BriefingWindow is separate from LevelBriefingWindow, which comes with the level's own
    // windows above.
    WindowTemplates<BriefingWindow> _windows;
};
BRENNVALE_COMPONENT(BriefingWindowInstaller, Engine::Installer);

// For levels that end with one of these. The level's window manager is installed before them.
class FailWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }

    WindowTemplates<FailWindow> _windows;
};
BRENNVALE_COMPONENT(FailWindowInstaller, Engine::Installer);

// Kept apart from FailWindowInstaller, so that a scene can take either window without needing a
// template for the other.
class RestartWindowInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override { _windows.Fields(visit); }
    void InstallBindings(Engine::Container& container) override { _windows.InstallInScene(container); }

    WindowTemplates<RestartWindow> _windows;
};
BRENNVALE_COMPONENT(RestartWindowInstaller, Engine::Installer);

}  // namespace Game::UI
