/*
 * Opens an SDL window with an OpenGL ES 3 context, gathers its events into one PlatformEvents a
 * frame and paces the frames. A frame runs from PollEvents through the game's drawing to Present.
 * `_frameSize` is the whole drawable area and `_size` the part the game fills; where they differ,
 * `_inner` is open and takes the drawing. Visibility and focus together decide `_isResting`, which
 * holds back touches and slows the loop.
 */
#include "engine/platform/Window.h"

#include <GLES3/gl3.h>
#include <SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <memory>
#include <optional>
#include <string_view>
#include <thread>

#include "engine/base/Log.h"

namespace Engine {

namespace {

// How long a resting game sleeps between two looks at its events.
constexpr int restingWaitMilliseconds = 100;
// ToFingerId keeps touch screens away from this id.
constexpr std::int64_t mouseFinger = 0;

// A phone says itself when the game leaves the screen; there the focus also goes to what is only laid over
// it.
#if defined(__ANDROID__) || defined(__IPHONEOS__)
constexpr bool needsFocus = false;
#else
constexpr bool needsFocus = true;
#endif

[[noreturn]] void Fail(std::string_view reason) {
    // The text is built first, because `reason` may point into SDL's own error buffer, which the
    // shutdown can change.
    const std::string line = fmt::format(
        "Cannot open a window: {}. Start the game in a desktop session, or let DISPLAY name one.", reason);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
    throw WindowError(line);
}

// Without a display SDL falls back to drivers that show nothing.
bool ShowsSomething() {
    // SDL answers null while no video is running, and a string_view must not be made from null.
    // The constructor therefore asks only after a successful start.
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver != "offscreen" && driver != "dummy" && driver != "evdev";
}

// Has to run before the video starts, since SDL reads the driver hint then.
void ChooseDriver(bool isOffscreen) {
    if (isOffscreen) {
        // With this priority the hint also wins over an environment variable that names another
        // driver.
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    } else {
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
#if defined(__linux__) && !defined(__ANDROID__)
        // To look for a desktop that is not there would put lines of its own into the log.
        if (!std::getenv("WAYLAND_DISPLAY")) SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11");
#endif
    }
    // The mouse is a finger of its own here.
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Otherwise SDL would also report a click as a touch, and the same press would count for two
    // fingers.
    SDL_SetHint(SDL_HINT_MOUSE_TOUCH_EVENTS, "0");
}

// Has to run before the window is created, because SDL picks the window's pixel format by these
// values.
void ChooseContext() {
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DOUBLEBUFFER, 1);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 0);
}

std::optional<Key> ToKey(SDL_Keycode code) {
    switch (code) {
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        // The back button of Android counts as Escape.
        case SDLK_AC_BACK:
        case SDLK_ESCAPE:
            return Key::Escape;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        case SDLK_TAB:
            return Key::Tab;
        default:
            // Keys that write a character arrive as text input instead.
            return std::nullopt;
    }
}

// With Ctrl or the like held, keys write nothing. Windows tells of AltGr as Ctrl with Alt.
bool IsCommand(int modifiers) {
    // Ctrl with V is a command. AltGr with Q, an @ on a German keyboard, sets Ctrl and Alt on
    // Windows and has to go on writing.
    return (modifiers & (KMOD_CTRL | KMOD_GUI)) && !(modifiers & KMOD_ALT);
}

// Finger ids of touch screens start anywhere; 0 is the mouse's.
std::int64_t ToFingerId(SDL_FingerID id) {
    return static_cast<std::int64_t>(id) + 1;
}

}  // namespace

Window::Window(const WindowSettings& settings) : _settings(settings), _schedule(settings.framesPerSecond) {
    ChooseDriver(settings.isOffscreen);
    bool hasStarted = SDL_InitSubSystem(SDL_INIT_VIDEO) == 0;
    if (settings.isOffscreen && !hasStarted) Fail(SDL_GetError());
    if (!settings.isOffscreen && (!hasStarted || !ShowsSomething())) Fail("there is no display");
    ChooseContext();
    // Under X, GLX shows a picture that was drawn in software in half the time, but not every server has
    // OpenGL ES there.
    if (!OpenGraphics(false) && !OpenGraphics(true)) Fail(SDL_GetError());
    // Nobody watches an offscreen picture, so it does not wait for the display.
    SDL_GL_SetSwapInterval(settings.isOffscreen ? 0 : 1);
    // Phones would bring up their keyboard.
    SDL_StopTextInput();
    if (settings.fitsScreen && !settings.isOffscreen) FitScreen();
    UpdateSize();
    // UpdateSize may take the very first size for a change.
    _events.resized = false;
}

Window::~Window() {
    // Its buffers can only be deleted while the context still exists. The destructor of `_inner`
    // runs later and then finds nothing left to do.
    _inner.Close();
    SDL_GL_DeleteContext(_context);
    SDL_DestroyWindow(_window);
    SDL_QuitSubSystem(SDL_INIT_VIDEO);
}

bool Window::OpenGraphics(bool usesEgl) {
    // Both hints have to be set before the window is created, as SDL loads its OpenGL library for
    // that.
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, usesEgl ? "1" : "0");
    SDL_SetHint(SDL_HINT_OPENGL_ES_DRIVER, usesEgl ? "1" : "0");
    _window = CreateSdlWindow(_settings.width, _settings.height);
    if (!_window) return false;
    _context = SDL_GL_CreateContext(_window);
    // Clears the way for the second attempt, which creates a window of its own.
    if (!_context) SDL_DestroyWindow(_window);
    return _context;
}

SDL_Window* Window::CreateSdlWindow(int width, int height) const {
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI;
    return SDL_CreateWindow(_settings.title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED,
                            std::max(width, 1), std::max(height, 1), flags);
}

void Window::FitScreen() {
    // Among them the desktop tells what it has put around the window.
    SDL_PumpEvents();
    SDL_Rect screen;
    // Without known bounds the window keeps its size.
    if (SDL_GetDisplayUsableBounds(SDL_GetWindowDisplayIndex(_window), &screen) != 0) return;
    int top = 0;
    int bottom = 0;
    SDL_GetWindowBordersSize(_window, &top, nullptr, &bottom, nullptr);
    // A usable height of 1040 with borders of 30 and 5 leaves 1005.
    const int height = screen.h - top - bottom;
    if (height >= _settings.height) return;
    // Multiplies first, as 1080 / 1920 would be 0 in whole numbers: 1080 * 1005 / 1920 gives 565.
    const int width = _settings.width * height / _settings.height;
    SDL_SetWindowSize(_window, width, height);
    // SDL places the inside of the window, so the title bar needs its height above it.
    SDL_SetWindowPosition(_window, screen.x + (screen.w - width) / 2, screen.y + top);
}

const PlatformEvents& Window::PollEvents() {
    // The caller gets a reference to this one object, so its content lasts until the next call.
    _events.Clear();
    SDL_Event event;
    while (SDL_PollEvent(&event)) Handle(event);
    // While the game rests nobody asks: that the fingers are gone is told when it goes on.
    if (!_isResting) _touches.TakeFrame(_events.touches);
    return _events;
}

void Window::Present() {
    // There is nothing to swap and no pace to keep.
    if (_settings.isOffscreen) return;
    if (_isVisible) {
        _inner.Show(_frameSize);
        SDL_GL_SwapWindow(_window);
    }
    if (_isResting) {
        // Wakes early when an event comes. Given null, SDL leaves the event in the queue for
        // PollEvents.
        SDL_WaitEventTimeout(nullptr, restingWaitMilliseconds);
    } else {
        std::this_thread::sleep_until(_schedule.Next(std::chrono::steady_clock::now()));
    }
}

void Window::Resize(int width, int height) {
    if (_settings.isOffscreen) {
        // A picture in memory has a fixed size, so it gets a new one; the context stays.
        SDL_Window* old = _window;
        _window = CreateSdlWindow(width, height);
        if (!_window) Fail(SDL_GetError());
        // The context has to move to the new window before the old one is destroyed.
        SDL_GL_MakeCurrent(_window, _context);
        SDL_DestroyWindow(old);
    } else {
        SDL_SetWindowSize(_window, std::max(width, 1), std::max(height, 1));
    }
    UpdateSize();
}

Image Window::ReadFrame() const {
    // Reads the bound framebuffer, which is the inner picture while that is open and so matches
    // `_size`. A window's back buffer is undefined after the swap, so this belongs between drawing
    // and Present.
    Image image(static_cast<int>(_size.x), static_cast<int>(_size.y));
    glPixelStorei(GL_PACK_ALIGNMENT, 1);
    glReadPixels(0, 0, image.width, image.height, GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    // OpenGL delivers the lowest row first. Of 5 rows, 0 and 4 change places, then 1 and 3; row 2
    // stays.
    for (int top = 0, bottom = image.height - 1; top < bottom; ++top, --bottom) {
        std::swap_ranges(image.Pixel(0, top), image.Pixel(0, top) + image.width * 4, image.Pixel(0, bottom));
    }
    // What shines through the window is the window's business.
    for (std::size_t i = 3; i < image.pixels.size(); i += 4) image.pixels[i] = 255;
    return image;
}

void Window::KeepAwake(bool isAwake) {
    isAwake ? SDL_DisableScreenSaver() : SDL_EnableScreenSaver();
}

void Window::SetTextInput(bool isActive) {
    // Repeated calls with the same value do not reach SDL.
    if (isActive == (SDL_IsTextInputActive() == SDL_TRUE)) return;
    isActive ? SDL_StartTextInput() : SDL_StopTextInput();
}

void Window::Handle(const SDL_Event& event) {
    switch (event.type) {
        case SDL_QUIT:
            _events.quitRequested = true;
            break;
        case SDL_WINDOWEVENT:
            HandleWindowEvent(event);
            break;
        case SDL_APP_DIDENTERBACKGROUND:
            SetVisible(false);
            break;
        case SDL_APP_DIDENTERFOREGROUND:
            SetVisible(true);
            break;
        case SDL_RENDER_DEVICE_RESET:
            _events.graphicsLost = true;
            // Has to come before Open, which closes the old layers first and would delete buffers
            // by numbers that mean nothing in the new context.
            _inner.ForgetGraphics();
            if (_size != _frameSize) _inner.Open(_size);
            break;
        case SDL_KEYDOWN:
        case SDL_KEYUP:
            // Text events carry no modifiers, so the state is remembered here from presses and
            // releases alike.
            _isCommand = IsCommand(event.key.keysym.mod);
            if (event.type == SDL_KEYDOWN) HandleKey(event);
            break;
        case SDL_TEXTINPUT:
            if (!_isCommand) _events.typed.emplace_back(event.text.text);
            break;
        case SDL_MOUSEWHEEL:
            // Several turns in one frame add up, while the position is that of the last one.
            _events.wheel += event.wheel.preciseY;
            _events.wheelPosition = ToPixels(event.wheel.mouseX, event.wheel.mouseY);
            break;
        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            // Lets a drag that leaves the window go on reporting its moves and its release.
            SDL_CaptureMouse(SDL_TRUE);
            _touches.Press(mouseFinger, ToPixels(event.button.x, event.button.y));
            break;
        case SDL_MOUSEMOTION:
            // Also comes while no button is down; the tracker drops moves of a finger that is not
            // held.
            _touches.Move(mouseFinger, ToPixels(event.motion.x, event.motion.y));
            break;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button != SDL_BUTTON_LEFT) break;
            SDL_CaptureMouse(SDL_FALSE);
            _touches.Release(mouseFinger, ToPixels(event.button.x, event.button.y));
            break;
        case SDL_FINGERDOWN:
        case SDL_FINGERMOTION:
        case SDL_FINGERUP: {
            // SDL gives fractions of the window with y downwards. In a frame 1080 high, 0.25 from
            // the top becomes 0.75 * 1080 = 810 from the bottom, before the corner is taken off.
            const Vec2 position = Vec2(event.tfinger.x, 1 - event.tfinger.y) * _frameSize - GetCorner();
            const std::int64_t id = ToFingerId(event.tfinger.fingerId);
            if (event.type == SDL_FINGERDOWN) _touches.Press(id, position);
            if (event.type == SDL_FINGERMOTION) _touches.Move(id, position);
            if (event.type == SDL_FINGERUP) _touches.Release(id, position);
            break;
        }
        default:
            break;
    }
}

void Window::HandleWindowEvent(const SDL_Event& event) {
    switch (event.window.event) {
        case SDL_WINDOWEVENT_SIZE_CHANGED:
            // SDL also sends this after a Resize from the code; the size is then known already and
            // nothing happens.
            UpdateSize();
            break;
        case SDL_WINDOWEVENT_HIDDEN:
        case SDL_WINDOWEVENT_MINIMIZED:
            SetVisible(false);
            break;
        case SDL_WINDOWEVENT_SHOWN:
        case SDL_WINDOWEVENT_MAXIMIZED:
        case SDL_WINDOWEVENT_RESTORED:
            SetVisible(true);
            break;
        case SDL_WINDOWEVENT_FOCUS_LOST:
            SetFocus(false);
            break;
        case SDL_WINDOWEVENT_FOCUS_GAINED:
            SetFocus(true);
            break;
        default:
            break;
    }
}

void Window::HandleKey(const SDL_Event& event) {
    const SDL_Keysym& key = event.key.keysym;
    // A keyboard without Latin letters has no V, but a key in its place.
    const bool isV = key.sym == SDLK_v || (key.scancode == SDL_SCANCODE_V && key.sym > 0x7F);
    // A Russian layout has a letter above 0x7F on the V key, so its place counts. On Dvorak that
    // place holds a K, which is plain ASCII and does not paste.
    if (isV && _isCommand) {
        // SDL hands over the text for the caller to free with SDL_free.
        const std::unique_ptr<char, decltype(&SDL_free)> pasted(SDL_GetClipboardText(), &SDL_free);
        if (pasted) _events.typed.emplace_back(pasted.get());
        return;
    }
    if (const auto known = ToKey(key.sym)) _events.typed.emplace_back(*known);
}

void Window::SetVisible(bool isVisible) {
    _isVisible = isVisible;
    UpdateResting();
}

void Window::SetFocus(bool hasFocus) {
    _hasFocus = hasFocus;
    UpdateResting();
}

void Window::UpdateResting() {
    const bool isResting = !_isVisible || (needsFocus && !_hasFocus);
    // Losing the focus and then being minimised is one change, so Background and Foreground take
    // turns in the list.
    if (isResting == _isResting) return;
    _isResting = isResting;
    // The cancelled touches wait in the tracker until the game goes on and PollEvents takes a
    // frame again.
    if (isResting) _touches.CancelAll();
    _events.lifecycle.push_back(isResting ? LifecycleChange::Background : LifecycleChange::Foreground);
}

void Window::UpdateSize() {
    int width = 0;
    int height = 0;
    SDL_GL_GetDrawableSize(_window, &width, &height);
    const Vec2 size(width, height);
    // A window without an area keeps its last size, so later divisions and buffers never meet a 0
    // from here.
    if (width <= 0 || height <= 0 || size == _frameSize) return;
    _frameSize = _size = size;
    // With a limit of 1.5, a frame of 2560 by 1080 gets a picture 1620 wide, while one of 1080 by
    // 1920 keeps its full width. A limit of 0 means none.
    if (_settings.widestPicture > 0) _size.x = std::min(size.x, std::round(size.y * _settings.widestPicture));
    // Open also replaces a picture of another size.
    _size == _frameSize ? _inner.Close() : _inner.Open(_size);
    _events.resized = true;
}

Vec2 Window::ToPixels(float windowX, float windowY) const {
    int width = 0;
    int height = 0;
    SDL_GetWindowSize(_window, &width, &height);
    // The mouse is told in window units, which on dense screens are larger than pixels: 800 units
    // over 1600 pixels make a scale of 2, and x 10 becomes 21.
    const Vec2 scale = _frameSize / Vec2(std::max(width, 1), std::max(height, 1));
    // The middle of the pixel, so that the lowest row is inside the screen as well.
    const Vec2 pixel{(windowX + 0.5f) * scale.x, _frameSize.y - (windowY + 0.5f) * scale.y};
    return pixel - GetCorner();
}

}  // namespace Engine
