#pragma once

// What several headers refer to without its definition.

namespace Game::UI {
struct EnablePlayButtonSignal;
class GameWindowManager;
class GameWindowManagerMirror;
class IWindow;
class MenuWindowManager;
class MenuWindowManagerMirror;
struct TabWindowOpenedSignal;
class TabsManager;
class WindowManager;
}  // namespace Game::UI
