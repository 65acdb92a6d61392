/*
 * Checks the window against SDL: its error without a display, its size limit, and what it makes of
 * window and keyboard events. Apart from the one that has to fail, the windows draw into memory.
 * The event tests push SDL events by hand and read what one PollEvents makes of them.
 */
#include "engine/platform/Window.h"

#include <SDL.h>
#include <gmock/gmock.h>

#include <cstdlib>

#include "engine/render/SpriteBatcher.h"

namespace Engine {
namespace {

TEST(Window, SaysInOneLineThatThereIsNoDisplay) {
    // Forces a driver that needs a display and names one that is not there. If nothing is thrown,
    // reason stays empty and the first check fails.
    setenv("SDL_VIDEODRIVER", "x11", 1);
    setenv("DISPLAY", ":65000", 1);
    std::string reason;
    try {
        Window window({"test"});
    } catch (const WindowError& error) {
        reason = error.what();
    }
    // Lets SDL choose its driver again for the windows that follow in this process, while DISPLAY
    // still names the missing one.
    unsetenv("SDL_VIDEODRIVER");
    EXPECT_THAT(reason, testing::HasSubstr("DISPLAY"));
    EXPECT_THAT(reason, testing::Not(testing::HasSubstr("\n")));
    // Drawing into memory goes on without one.
    EXPECT_EQ(Window({"test", 30, 20, true}).GetSize(), Vec2(30, 20));
}

TEST(Window, DrawsNoWiderThanTheGameCanFill) {
    // The last value is the largest width for a height: 200 * 0.75 = 150 of the 400. At 100 by 200
    // the window is narrower than that and keeps its full width.
    Window window({"test", 400, 200, true, 60, 0.75f});
    EXPECT_EQ(window.GetSize(), Vec2(150, 200));
    SpriteBatcher batcher;
    batcher.Begin(window.GetSize(), {1, 0, 0, 1});
    batcher.End();
    const Image image = window.ReadFrame();
    EXPECT_EQ(image.width, 150);
    EXPECT_EQ(image.Pixel(149, 199)[0], 255);
    window.Resize(100, 200);
    EXPECT_EQ(window.GetSize(), Vec2(100, 200));
}

TEST(Window, IsInTheBackgroundWithoutTheFocusAndWhileMinimised) {
    Window window({"test", 30, 20, true});
    // Takes away the events that opening the window left, which would otherwise count as changes
    // in the first check.
    window.PollEvents();
    const auto after = [&](std::initializer_list<SDL_WindowEventID> changes) {
        for (const auto change : changes) {
            SDL_Event event{};
            event.type = SDL_WINDOWEVENT;
            event.window.event = static_cast<Uint8>(change);
            SDL_PushEvent(&event);
        }
        return window.PollEvents().lifecycle;
    };
    using testing::ElementsAre;
    EXPECT_THAT(after({SDL_WINDOWEVENT_FOCUS_LOST}), ElementsAre(LifecycleChange::Background));
    EXPECT_TRUE(window.IsVisible()) << "it still has to be drawn";
    EXPECT_THAT(after({SDL_WINDOWEVENT_FOCUS_GAINED}), ElementsAre(LifecycleChange::Foreground));
    // Two reasons to be in the background make one change, and both have to end before the
    // foreground comes back.
    EXPECT_THAT(after({SDL_WINDOWEVENT_MINIMIZED, SDL_WINDOWEVENT_FOCUS_LOST}),
                ElementsAre(LifecycleChange::Background));
    EXPECT_THAT(after({SDL_WINDOWEVENT_RESTORED}), ElementsAre()) << "another window is still in front";
    EXPECT_THAT(after({SDL_WINDOWEVENT_FOCUS_GAINED}), ElementsAre(LifecycleChange::Foreground));
}

TEST(Window, PastesWithTheVOfEveryKeyboardAndWritesNothingWhileCtrlIsHeld) {
    Window window({"test", 30, 20, true});
    SDL_StartTextInput();
    SDL_SetClipboardText("pasted");
    constexpr int altGrOfWindows = KMOD_LCTRL | KMOD_RALT;
    // A key pastes by its letter where that is Latin, so on Dvorak the place of the full stop
    // pastes and that of V does not. With a Cyrillic letter the place decides. AltGr arrives as
    // Ctrl with the right Alt or as KMOD_MODE, and must still write its character.
    const struct {
        const char* keyboard;
        SDL_Scancode place;
        SDL_Keycode letter;
        int modifiers;
        // What the system writes with it.
        const char* text;
        std::vector<std::variant<Key, std::string>> typed;
    } cases[] = {
        {"English", SDL_SCANCODE_V, SDLK_v, KMOD_NONE, "v", {"v"}},
        {"English", SDL_SCANCODE_V, SDLK_v, KMOD_LCTRL, "", {"pasted"}},
        {"Russian", SDL_SCANCODE_V, 0x43C, KMOD_LCTRL, "\xD0\xBC", {"pasted"}},
        {"Russian", SDL_SCANCODE_C, 0x441, KMOD_LCTRL, "\xD1\x81", {}},
        {"Dvorak", SDL_SCANCODE_PERIOD, SDLK_v, KMOD_LCTRL, "", {"pasted"}},
        {"Dvorak", SDL_SCANCODE_V, SDLK_k, KMOD_LCTRL, "", {}},
        {"German", SDL_SCANCODE_Q, SDLK_q, altGrOfWindows, "@", {"@"}},
        {"German", SDL_SCANCODE_Q, SDLK_q, KMOD_MODE, "@", {"@"}},
    };
    for (const auto& each : cases) {
        SDL_Event event{};
        event.type = SDL_KEYDOWN;
        event.key.keysym = {each.place, each.letter, static_cast<Uint16>(each.modifiers), 0};
        SDL_PushEvent(&event);
        // The event is a union, so it is cleared before the text goes in where the key was.
        event = {};
        event.type = SDL_TEXTINPUT;
        SDL_strlcpy(event.text.text, each.text, sizeof(event.text.text));
        if (*each.text) SDL_PushEvent(&event);
        EXPECT_EQ(window.PollEvents().typed, each.typed) << each.keyboard << ", " << each.place;
    }
}

}  // namespace
}  // namespace Engine
