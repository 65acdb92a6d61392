#pragma once

#include "game/records/ERateTrigger.h"
#include "game/windows/Forward.h"

namespace Game::UI {

// A window has been shown: canvases bring themselves up to date.
struct CanvasUpdateSignal {};

// A scene's window manager is there, or gone (null).
struct GameWindowRegisterSignal {
    GameWindowManager* WindowManager = nullptr;
};
struct MenuWindowRegisterSignal {
    MenuWindowManager* WindowManager = nullptr;
};

// Hints on the map give way, because a tutorial begins. Only levels with hints declare it.
struct HideAllHintSignal {};

// Whether levels can be started from the menu: not while a window offers that.
struct EnablePlayButtonSignal {
    bool Flag = true;
};

enum class ETabType : int { Home = 0, Market = 1 };

// A page of the menu has just been opened.
struct TabWindowOpenedSignal {
    ETabType Tab = ETabType::Home;
};

// What was in a chest has been taken.
struct CloseWindowSignal {
    Managers::RateManager::ERateTrigger Trigger{};
};

// Whether the player may pause the level.
struct UIGamePauseButtonToggleSignal {
    bool Enabled = true;
};

}  // namespace Game::UI
