#pragma once

#include <stdexcept>
#include <string>

#include "engine/platform/InnerPicture.h"
#include "engine/platform/PlatformEvents.h"
#include "engine/platform/TouchTracker.h"
#include "engine/render/Image.h"
#include "engine/time/FrameSchedule.h"

struct SDL_Window;
union SDL_Event;

namespace Engine {

struct WindowSettings {
    std::string title;
    int width = 540;
    int height = 960;
    // Draws into memory, in software if need be, without any display.
    bool isOffscreen = false;
    int framesPerSecond = 60;
    // Width by height of the widest picture that the game can fill; 0 is any. A wider window shows it in the
    // middle.
    float widestPicture = 0;
    // On a desktop a window that is too high for the screen gets smaller and keeps its shape.
    bool fitsScreen = false;
};

// No window can be opened here; `what` is one line that says why and what to do.
class WindowError final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// The game's one window with its graphics context, and all that the player does with it. Owned by the
// application; everything that draws must be gone before it.
class Window final {
public:
    explicit Window(const WindowSettings& settings);
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;
    ~Window();

    // Once a frame. Valid until the next call.
    const PlatformEvents& PollEvents();
    // Shows what was drawn and waits until the next frame is due. A hidden window only waits, and while the
    // game is in the background it waits longer.
    void Present();

    // Of the game's picture, in pixels; never 0, a minimised window keeps its last size.
    Vec2 GetSize() const { return _size; }
    // A window on a desktop may end up with another size than asked for.
    void Resize(int width, int height);
    bool IsVisible() const { return _isVisible; }

    // What was drawn since the last `Present`.
    Image ReadFrame() const;

    // Keeps the screen from going dark, or hands that back to the system.
    void KeepAwake(bool isAwake);
    // Whether the player writes; on phones this moves the keyboard in and out.
    void SetTextInput(bool isActive);

private:
    // False if this way to the graphics is not there; SDL then says why.
    bool OpenGraphics(bool usesEgl);
    // Null if it cannot be opened.
    SDL_Window* CreateSdlWindow(int width, int height) const;
    // Without what the desktop needs for its panels and the title bar.
    void FitScreen();
    void Handle(const SDL_Event& event);
    void HandleWindowEvent(const SDL_Event& event);
    void HandleKey(const SDL_Event& event);
    void SetVisible(bool isVisible);
    void SetFocus(bool hasFocus);
    void UpdateResting();
    void UpdateSize();
    // Of the picture in the window.
    Vec2 GetCorner() const { return glm::floor((_frameSize - _size) / 2.0f); }
    Vec2 ToPixels(float windowX, float windowY) const;

    WindowSettings _settings;
    SDL_Window* _window = nullptr;
    void* _context = nullptr;
    Vec2 _size{1, 1};
    Vec2 _frameSize{1, 1};
    InnerPicture _inner;
    bool _isVisible = true;
    // A desktop may open the window without it; the game then starts all the same.
    bool _hasFocus = true;
    // Hidden, or behind the window that the player uses now.
    bool _isResting = false;
    // Whether the keys pressed now write nothing, such as with Ctrl.
    bool _isCommand = false;
    FrameSchedule _schedule;
    TouchTracker _touches;
    PlatformEvents _events;
};

}  // namespace Engine
